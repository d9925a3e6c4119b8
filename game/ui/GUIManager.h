#pragma once

#include "base/PowerUpTypes.h"
#include "sound/sound.h"
#include "widgets/widgets.h"

class DataManager;
class FullyUpgradePopUp;
class GameManager;

enum class GUIState {
    MainMenu,
    InGame,
    EndGame,
    Store,
    Stats,
    Pause,
    Tutorial,
    Missions,
    Inactive,
    Settings,
    MissionComplete,
    LevelUp,
    LevelNext,
    Upgrade,
    Achievements,
    Loading,
    BadgeUnlock,
    CharacterSelection,
    DailyChallenge,
    GPGSPanelOpen,
    None,
    TimerMysteryBox,
    DiwaliRewardPanel,
    FreeSpin,
    SpecialPowerUp,
};

// A screen that fills the window. Its own components fill it, each time that they are enabled.
struct Page {
    FIELD(GUIState, state) = GUIState::None;
    FIELD(Ref<Object>, panel);
    FIELD(bool, bright);    // no dark ground behind it
    FIELD(bool, passing);   // a prize: notices wait, and nothing leads back to it
};

// Leads from page to page. What belongs to one theme alone stands in that theme's component beside this one.
class GUIManager : public Component {
public:
    STATIC(Ref<GUIManager>, instance);

    void onCreate() override { instance = this; }
    void onStart() override;

    // --- Pages: GUIManager.cpp ---

    FIELD(std::vector<Page>, pages);
    FIELD(Ref<Listener>, listener);   // the ear on the main camera; hears nothing before the menu is there

    GUIState guiState = GUIState::MainMenu;
    bool GameStarted = false;   // from Play until the menu is shown again

    void showGUI(GUIState state);          // with the page of that state, if it has one
    void open(Object* page);               // any other, too; null: the road alone
    void goBack();                         // to where the page in front was opened
    MESSAGE(OnButton_Play)();              // from any page into the next ride; first to one, or to results, that wait
    Object* panel(GUIState state) const;   // none: null
    void TogglePauseMenu(bool toggle) { showGUI(toggle ? GUIState::Pause : GUIState::InGame); }

    // --- Messages over all pages: GUIManager.cpp ---

    FIELD(Ref<Object>, countdownPanel);
    Ref<FullyUpgradePopUp> fullyUpgradePopUp;

    bool isScreenFree() const;                   // a page without popup or prize: what comes by itself may come now
    bool isPrizeShown() const;                   // on a page or a card of its own
    void message(const std::string& key);        // a line of the text table, with an OK button
    void ShowFullyUpgradePopup(bool activate);   // the same; the caller writes the line
    void EnableBlockerPopup(bool enabled);       // "please wait"
    void ShowMainMenuPopUp();                    // asks whether to leave the run
    // A short banner over the ride; with a picture it says that something is complete.
    void ShowMissionNotification(const std::string& text, const std::string& done = "");
    void ToggleRevivePanel(bool flag);
    void ToggleCountdownPanel(bool enable) { countdownPanel->setActive(enable); }

    // --- Which buttons a ride shows: GUIManager.run.cpp ---

    FIELD(Ref<Object>, inGameRightPanel_MegaHeadStart);
    FIELD(Ref<Object>, inGameRightPanel_HeadStart);
    FIELD(Ref<Object>, inGameRightPanel_ScoreBooster);
    FIELD(Ref<Object>, inGameRightPanel_Hoverboard);
    FIELD(Ref<Object>, pauseButton);
    FIELD(int, distanceforlap) = 6000;   // metres of all runs together
    FIELD(float, offerTime) = 5;         // seconds that a run begins with the offer of its boosters
    FIELD(float, pauseAfterOffer) = 2;   // seconds until the power-up buttons follow

    void ShowStartupPowerUp();             // first boosters for some seconds, then the stock
    void DisableInGameRightPanelItems();   // stops that clock, and hides nothing
    void DisableSingleUseItems();          // hides the boosters
    void hideRideButtons();                // all of them
    void countRideButtons();               // after a pause, in which the player may have bought or won some

private:
    Task LoadUI();
    const Page* pageOf(GUIState state) const;
    void show(const Page& page);
    void remember(const Page& page);
    void goHome();
    void enterMainMenu();

    void offerBoosters();
    Task ShowInGameRightpanel();
    bool boostersOffered = false;   // and not yet hidden

    Ref<Object> shown;         // the page in front
    std::vector<Page> trail;   // pages that were opened one from another; the last is in front
};
