#pragma once

#include "run/PowerUpTypes.h"
#include "sound/sound.h"
#include "widgets/widgets.h"

class CharacterTokenNotification;
class DataManager;
class ErrorPopUp;
class FullyUpgradePopUp;
class GameManager;
class HeadStartPopup;
class InsufficientCurrencyPopup;
class MainMenuPopUp;
class MissionManager;
class MysteryBoxRewardPanel;
class MysteryBoxTimer;
class PopUpDailyChallengeNotification;
class PopUpMissionNotification;
class PopUpMysteryBoxTimer;
class PopUpPauseAfterVideoAd;
class PopUpPleaseWait;
class QuitGamePopUp;
class RevivePanel;
struct Mission;
enum class CharacterType;
enum class InsufficientType;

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

// A row of the missions on the pause and result screens.
struct AciveMissionDetails {
    FIELD(Ref<Label>, title);
    FIELD(Ref<Label>, description);
    FIELD(Ref<Sprite>, Icon);
    FIELD(Ref<Sprite>, BaseIcon);
};

// A row of the missions screen.
struct CompletedMissionDetails {
    FIELD(Ref<Label>, title);
    FIELD(Ref<Label>, description);
    FIELD(Ref<Object>, grid);   // three stars
    FIELD(Ref<Sprite>, checkMark);
    FIELD(Ref<Sprite>, Icon);
    FIELD(Ref<Sprite>, baseIcon);
    FIELD(Ref<Object>, SkipButton);
    FIELD(Ref<Label>, SkipButtonCost);
};

// Leads from screen to screen. Its rules stand in one source file per theme.
class GUIManager : public Component {
public:
    STATIC(Ref<GUIManager>, instance);

    // --- Start: GUIManager.cpp ---

    FIELD(Ref<Listener>, listener);   // the ear on the main camera; hears nothing before the menu is there
    FIELD(Ref<Object>, UICamera);     // hiding it hides all screens
    FIELD(int, distanceforlap) = 6000;

    Ref<GameManager> gameManager;
    Ref<DataManager> dataManager;
    Ref<MissionManager> missionManager;
    bool isFirstLaunchForFB = false;
    bool isFirstLaunchForFBclose = true;

    void onCreate() override;
    void onStart() override;
    void onFrame() override;
    void Camera_Pan();
    void ToggleMainMenuPanel(bool flag);

    // --- From screen to screen: GUIManager.screens.cpp ---

    GUIState guiState = GUIState::MainMenu;
    GUIState formerState = GUIState::MainMenu;   // to which the wheel and a reward box lead back
    Ref<Object> CallBack_Object;                 // the panel to which the store leads back
    bool GameStarted = false;                    // from Play until the menu is shown again
    STATIC(bool, bStoreFromEndGameScreen);
    int _score = 0;   // of the friend to beat
    bool isReviveUsed = false;
    bool isFromWeeklyChallenge = false;
    bool isPromotionalFromStore = false;

    void showGUI(GUIState state);
    void activateObject(Object* target, bool activate);   // with all below it; the menu then is the state
    void ShowMissionsPanel();
    void showUpgradesScreen();
    void ShowMysteryBoxPanel();
    void HideMysteryBoxPanel();
    void ShowDailyChallengeRewardPanel();
    void HideDailyChallengeRewardPanel();
    void HideMissionCompletePanel(bool activate);
    void updateStarsGrid(Object* goGrid, int levelStars, int earnedStars);
    void updatestargridSize(Sprite* sprite);
    int GetSkipCost();   // of one mission, in coins

    FIELD(Ref<Object>, mainMenuPanel);
    FIELD(Ref<Object>, mainMenuLeftPanel);
    FIELD(Ref<Object>, storePanel);
    FIELD(Ref<Object>, endGamePanel);
    FIELD(Ref<Object>, pausePanel);
    FIELD(Ref<Object>, settingsPanel);
    FIELD(Ref<Object>, AboutUsPanel);
    FIELD(Ref<Object>, CreditsPanel);
    FIELD(Ref<Object>, statsPanel);
    FIELD(Ref<Object>, missionsPanel);
    FIELD(Ref<Object>, missionCompletedPanel);
    FIELD(Ref<Object>, levelUpPanel);
    FIELD(Ref<Object>, nextLevelPanel);
    FIELD(Ref<Object>, BadgePanel);
    FIELD(Ref<Object>, upgradesPanel);
    FIELD(Ref<Object>, CharacterSelectionPanel);
    FIELD(Ref<Object>, GPGSPanel);
    FIELD(Ref<Object>, DailyChallengePanelObj);
    FIELD(Ref<Object>, DailyChallengeRewardPanel);
    FIELD(Ref<Object>, MysteryBoxPanel);
    FIELD(Ref<Object>, DiwaliRewardPanel);
    FIELD(Ref<Object>, freeSpinPanel);
    FIELD(Ref<Object>, specialPowerUpPanel);   // riders, bicycles, boards
    FIELD(Ref<Object>, revivePanel);           // stands for the revive offer in CallBack_Object
    FIELD(Ref<Object>, inGameLeftPanel);
    FIELD(Ref<Object>, inGameRightPanel);
    FIELD(Ref<Object>, inGameRightPanel_MegaHeadStart);
    FIELD(Ref<Object>, inGameRightPanel_HeadStart);
    FIELD(Ref<Object>, inGameRightPanel_ScoreBooster);
    FIELD(Ref<Object>, inGameRightPanel_Hoverboard);
    FIELD(Ref<Object>, pauseButton);
    FIELD(Ref<Object>, Highscore);

    FIELD(Ref<Label>, endGameScore);
    FIELD(Ref<Label>, endGameCoins);
    FIELD(Ref<Label>, endGamePremiumCoins);
    FIELD(Ref<Label>, endGameTotalCoins);
    FIELD(Ref<Label>, statsHighScore);
    FIELD(Ref<Label>, statsCoins);
    FIELD(Ref<Label>, statsPlayCount);
    FIELD(Ref<Label>, missionCompletedScore);
    FIELD(Ref<Label>, missionCompletedCurrentLevel);
    FIELD(Ref<Label>, levelUpRewardAmount);
    FIELD(Ref<Label>, levelNextScore);
    FIELD(Ref<Label>, levelNextCurrentLevel);
    FIELD(Ref<Label>, upgradeScreenScore);
    FIELD(Ref<Object>, missionCompletedStars);
    FIELD(Ref<Object>, levelUpStars);
    FIELD(Ref<Object>, levelNextStars);

    FIELD(std::vector<AciveMissionDetails>, pauseMenuActiveMissions);
    FIELD(std::vector<AciveMissionDetails>, endGameActiveMissions);
    FIELD(std::vector<CompletedMissionDetails>, missionCompletionMissions);

    // --- Single panels and popups: GUIManager.panels.cpp ---

    STATIC(bool, IsmysteryboxRewardPanelOpen);
    STATIC(bool, IsPromoPopupOpen);

    Ref<PopUpPleaseWait> popUpPleaseWait;
    Ref<RevivePanel> revivePopup;
    Ref<InsufficientCurrencyPopup> insufficientCurrencyPopup;
    Ref<HeadStartPopup> headStartPopup;
    Ref<FullyUpgradePopUp> fullyUpgradePopUp;
    Ref<PopUpMysteryBoxTimer> mysteryBoxTimerPopup;
    Ref<PopUpPauseAfterVideoAd> popUpPauseAfterVideoAd;
    Ref<PopUpMissionNotification> popUpMissionNotification;
    Ref<PopUpDailyChallengeNotification> popUpDailyChallengeNotification;
    Ref<CharacterTokenNotification> characterTokenNotification;
    Ref<MysteryBoxRewardPanel> mysteryBoxReward;
    Ref<MainMenuPopUp> mainMenuPopUp;
    Ref<QuitGamePopUp> quitGamePopUp;
    Ref<ErrorPopUp> errorPopUp;

    FIELD(Ref<Object>, countdownPanel);
    FIELD(Ref<Object>, loadingPanel);
    FIELD(Ref<Object>, loadingPanelNaan);   // turns while something loads
    FIELD(Ref<Object>, achievementsPanel);
    FIELD(Ref<Object>, FacebookAchiev);
    FIELD(Ref<Object>, profilePanel);
    FIELD(Ref<Object>, leaderboardPanel);
    FIELD(Ref<Object>, weeklyChallengeScreen);
    FIELD(Ref<Object>, storePowerUpsPanel);
    FIELD(Ref<Object>, storeUpgradesPanel);
    FIELD(Ref<Object>, storeFreeCoinsPanel);
    FIELD(Ref<Object>, facebookLikeUsButton);
    FIELD(Ref<Object>, CustomizationPopupGO);
    FIELD(Ref<Object>, RewardPopupObj);
    FIELD(Ref<Object>, RateusPanel);
    FIELD(Ref<Object>, SharePopUp);
    FIELD(Ref<Object>, BadgeSharePopUp);
    FIELD(Ref<Object>, Feedback_popup_Text);
    FIELD(Ref<Object>, Feedback_popup_Conformation);

    void message(const std::string& key);   // a line of the text table, with an OK button

    void ToggleStorePanel(bool flag);
    void ActiavteMainMenuPanel(bool flag);
    void ToggleCountdownPanel(bool enable);
    void hideMainMenuLeftPanel();
    void hideCharacterSelection();
    void hideDailyChallenge();
    void HideDiwaliRewardPanel();
    void hideRateUsPanel();
    void HideLevelUpPanel();
    void hideGPGSPanel();
    void hideSettings();
    void showAboutPanel();
    void showCreditsPanel();
    void HideMissions();
    void hideUpgradesScreen();
    void HideAchievements();
    void HideStats();
    void ShowStoreSecretBox();
    void HideUnwantedObjects();
    void ShowStoreNaans();
    void ShowStoreNaans_Revive();
    void CustomizationPopup(bool activate);
    void ShowRewardPopup(PowerUpDataManager::eRewardType type, int Qty);
    void HideRewardPopup();
    void ShareErrorPopUp(bool active);
    void BadgeShareErrorPopUp(bool active);
    void FeedBaack_ConformationPopup(bool activate);
    void FeedBaack_TextPopup(bool activate);
    void showMainMenuLeftPanel();
    void ShowMysteryBox(MysteryBoxTimer* timer);
    void OpenGPGSPanel();
    void ShowProfile();
    void ShowAchiements();
    void TogglePauseMenu(bool toggle);
    void ShowLeaderboardLoading(bool activate, bool showAnimation);

    void ShowFullyUpgradePopup(bool activate);
    void ShowLevelUpPopup(bool activate);
    void ShowHeadstartPopup();
    void HideHeadstartPopup();
    void ShowInsufficientCurrencyPopup(InsufficientType eType, int iInsufficientBy, bool isReviving);
    void HideInsufficientCurrencyPopup();
    void ShowMysterBoxTimerPopup(bool activate);
    void ShowPauseAfterVideoAd(bool activate);
    void ShowErrorPopUp();
    void EnableBlockerPopup(bool enabled);
    void ToggleRevivePanel(bool flag);
    void ShowMainMenuPopUp();
    void ShowMissionNotification();
    void ShowCharacterTokenNotification(CharacterType type);
    void ShowDailyChallengeNotification();
    void ShowMysteryBoxRewardPanel();
    void HideMysteryBoxRewardPanel();

    // --- During a run: GUIManager.run.cpp ---

    FIELD(Ref<Label>, inGameScore);
    FIELD(Ref<Label>, inGameCoins);
    FIELD(Ref<Label>, inGameCurrency);
    FIELD(float, offerTime) = 5;         // seconds that a run begins with the offer of its boosters
    FIELD(float, pauseAfterOffer) = 2;   // seconds until the power-up buttons follow

    void setInGameScore(int score);
    void setInGameCoinCount(int coins);
    void setInGameCurrencyCount(int currency);
    void ShowStartupPowerUp();
    void DisableInGameRightPanelItems();
    void DisableSingleUseItems();
    void waitforDailyChallengeCompletePanel();
    std::string CurrentDayReward();   // a sprite

    // --- Friends: social/GUIManager.friends.cpp ---

    int playerindex = -1;   // the friend to beat, none: -1

    int GetNextFriend();
    void ShowLeaderboards();
    void HideLeaderboard();
    void ShowFacebookPopUp();
    void showFacebookLoginScreen();
    void ShowWeeklyChallengeScreen();
    void HideWeeklyChallengeScreen();

private:
    Task LoadUI();
    Task PlayInitialCameraSequence();
    Task StartGame();

    void show(Object* panel) { activateObject(panel, true); }
    void hide(Object* panel) { activateObject(panel, false); }
    static void showOnly(Object* panel);   // what was hidden below it stays hidden
    static void hideOnly(Object* panel);
    void hideStartButtons();

    void toMainMenu();
    void toInGame();
    void toEndGame();
    void toStore();
    void toStats();
    void toPause();
    void toMissions();
    void toSettings();
    void toMissionComplete();
    void toLevelUp();
    void toLevelNext();
    void toUpgrade();
    void toSpecialPowerUp();
    void toFreeSpin();
    void bookRun();
    void fillMissionRows(std::vector<AciveMissionDetails>& rows);
    void leaveForReward();
    void fillMissionRow(CompletedMissionDetails& row, Mission& mission);

    template<class T> Task closeLater(double time);
    Task ShowInGameRightpanel();
    void offer(Object* button, Label* label, int count);
    Task dailyWordComplete();

    bool runBooked = true;   // its distance is in the totals already
};
