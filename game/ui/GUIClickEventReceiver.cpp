#include "ui/GUIClickEventReceiver.h"

#include "hud/EndGamePanel.h"
#include "hud/PausePanel.h"
#include "hud/PopupManager.h"
#include "hud/TopLeftPanel.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "progression/MissionManager.h"
#include "progression/MysteryBox.h"
#include "run/DataManager.h"
#include "run/FirebaseAnalyticsManager.h"
#include "run/GameManager.h"
#include "ui/AudioManager.h"
#include "ui/ConfirmPopUps.h"
#include "ui/GUIManager.h"
#include "ui/MainMenuPanel.h"
#include "ui/StorePanel.h"
#include "ui/UIManager.h"

#include <unordered_map>

COMPONENT(GUIClickEventReceiver);

namespace {

using Receiver = GUIClickEventReceiver;

GUIManager& gui() { return *GUIManager::instance; }
GameManager& game() { return *GameManager::instance; }
PopupManager& popups() { return *PopupManager::GetInstance(); }

void backSound() { AudioManager::instance->playSoundEffect(SoundEffects::ButtonBack); }
void show(GUIState state) { gui().showGUI(state); }

void openStore(StorePanel::eStore section, const Ref<Object>& leadsBackTo) {
    GUIManager::bStoreFromEndGameScreen = leadsBackTo.get() == gui().endGamePanel.get();
    StorePanel::_estore = section;
    show(GUIState::Store);
    gui().CallBack_Object = leadsBackTo;
}

void openSection(StorePanel::eStore section, const char* name) {
    StorePanel::_estore = section;
    QxAnalyticsManager::SendEvent_RevoruMarvek("Shop", name);
}

void askWhetherToQuit() {
    if (popups().blocks())
        popups().ClosePopup<QuitGamePopUp>();
    else
        gui().quitGamePopUp = popups().ActivatePopUp<QuitGamePopUp>(Popup::QuitGame);
}

void backToMenu() {
    backSound();
    show(GUIState::MainMenu);
}

// These do nothing at all, without a sound.
bool isDeaf(ClickType type) {
    switch (type) {
        case ClickType::FacebookInvite: return true;
        case ClickType::QuitMenuPopUp: return GUIManager::IsPromoPopupOpen;
        case ClickType::BackFromStore: return GUIManager::IsPromoPopupOpen || GUIManager::IsmysteryboxRewardPanelOpen;
        default: return false;
    }
}

// A type without a line only sounds.
const std::unordered_map<ClickType, void (*)(Receiver&)> actions = {
    // From screen to screen
    {ClickType::Stats,
     [](Receiver&) { gui().ShowProfile(), QxAnalyticsManager::SendEvent_RevoruMarvek("Main_Menu", "Stats"); }},
    {ClickType::EndGame, [](Receiver&) { show(GUIState::EndGame); }},
    {ClickType::MainMenu, [](Receiver&) { EndGamePanel::instance->OnButton_MainMenu(); }},
    {ClickType::Missions, [](Receiver&) { show(GUIState::Missions); }},
    {ClickType::Achievements, [](Receiver&) { gui().ShowAchiements(); }},
    {ClickType::Credits, [](Receiver&) { gui().showCreditsPanel(); }},
    {ClickType::Upgrades, [](Receiver&) { show(GUIState::Upgrade); }},
    {ClickType::WeeklyChallenge, [](Receiver&) { gui().ShowWeeklyChallengeScreen(); }},
    {ClickType::QuitMenuPopUp, [](Receiver&) { askWhetherToQuit(); }},
    {ClickType::NoBackKey, [](Receiver&) { showToast("You can not go back at this stage"); }},
    {ClickType::LevelNextNext, [](Receiver&) { show(GUIState::EndGame); }},
    {ClickType::BadgeUnlockNext,
     [](Receiver&) { show(MissionManager::instance->IsLevelUp() ? GUIState::LevelUp : GUIState::EndGame); }},

    // And back
    {ClickType::BackFromCharacterSelection,
     [](Receiver&) {
         gui().hideCharacterSelection();
         backToMenu();
     }},
    {ClickType::BackFromAbout, [](Receiver&) { backSound(), show(GUIState::Settings); }},
    {ClickType::BackFromUpgrades,
     [](Receiver&) {
         backSound();
         if (!popups().PopupActive()) gui().hideUpgradesScreen();
     }},
    {ClickType::BackFromAchievements, [](Receiver&) { backSound(), gui().HideAchievements(); }},
    {ClickType::BackFromMissions,
     [](Receiver&) {
         backSound();
         if (!popups().PopupActive()) gui().HideMissions();
     }},
    {ClickType::BackFromProfile, [](Receiver&) { backSound(), gui().HideStats(); }},
    {ClickType::BackFromWeeklyChallenge, [](Receiver&) { backSound(), gui().HideWeeklyChallengeScreen(); }},
    {ClickType::BackFromSpecialPowerUpPanel,
     [](Receiver&) {
         if (!popups().blocks()) backToMenu();
     }},
    {ClickType::BackFromStore,
     [](Receiver& receiver) {
         if (popups().blocks()) return;
         backSound();
         receiver.GotoSpecificPanel();
     }},

    // Runs
    {ClickType::PlaceholderTutorial, [](Receiver&) { MainMenuPanel::startRunFromMenu(); }},
    {ClickType::Pause, [](Receiver&) { TopLeftPanel::instance->OnButton_Pause(); }},
    {ClickType::Resume, [](Receiver& receiver) { receiver.get<PausePanel>()->OnButton_Resume(); }},
    {ClickType::ActivateHoverBoard,
     [](Receiver&) {
         if (!game().gameActive) return;
         game().activatePowerUp(PowerUpTypes::HoverBoard, true);
         gui().DisableSingleUseItems();
     }},
    {ClickType::ClearReviveTimer,
     [](Receiver&) {
         if (popups().ActivePopupTag() != "PleaseWait") game().ClearReviveTimer();
     }},

    // The store, missions and boxes
    {ClickType::StorePowerUps, [](Receiver&) { openSection(StorePanel::eStore::ONE_TIME_USE, "Single_Use"); }},
    {ClickType::StoreNaans, [](Receiver&) { openSection(StorePanel::eStore::COINS, "Store"); }},
    {ClickType::StoreUpgrades, [](Receiver&) { openSection(StorePanel::eStore::UPGRADE, "Upgrade"); }},
    {ClickType::StoreFromEndGameScreen, [](Receiver&) { openStore(StorePanel::eStore::UPGRADE, gui().endGamePanel); }},
    {ClickType::StoreFromCurrencyTab, [](Receiver&) { openStore(StorePanel::eStore::COINS, gui().mainMenuPanel); }},
    {ClickType::BuyMission1, [](Receiver& receiver) { receiver.BuyMission(0); }},
    {ClickType::BuyMission2, [](Receiver& receiver) { receiver.BuyMission(1); }},
    {ClickType::BuyMission3, [](Receiver& receiver) { receiver.BuyMission(2); }},
    {ClickType::OnClickTimerMysteryBox,
     [](Receiver& receiver) { gui().ShowMysteryBox(receiver.get<MysteryBoxTimer>()); }},
    {ClickType::mysteryBoxTimerPopupDisable, [](Receiver&) { gui().ShowMysterBoxTimerPopup(false); }},
};

}   // namespace

void GUIClickEventReceiver::OnClick() {
    if (enableGameBlockerPopup) return showToast("Can't go back", true);
    if (isDeaf(clickType)) return;
    if (const auto action = actions.find(clickType); action != actions.end()) action->second(*this);
    AudioManager::instance->playSoundEffect(SoundEffects::ButtonPress);
}

void GUIClickEventReceiver::GotoSpecificPanel() {
    const Object* back = gui().CallBack_Object;
    if (back && back == gui().revivePanel) {
        game().pauseGame(true, false, false);
        game().sRevivePanel_Show();
    } else if (back && back == gui().pausePanel) {
        gui().TogglePauseMenu(true);
        show(GUIState::Pause);
    } else if (back && back == gui().endGamePanel) {
        show(GUIState::EndGame);
    } else if (back && back == gui().missionCompletedPanel) {
        show(GUIState::MissionComplete);
    } else if (back && back == gui().upgradesPanel) {
        show(GUIState::Upgrade);
    } else if (back && back == gui().specialPowerUpPanel) {
        show(GUIState::SpecialPowerUp);
    } else {
        UIManager::Instance()->SetActiveBlackTilt(false);
        gui().ActiavteMainMenuPanel(true);
    }
    gui().ToggleStorePanel(false);
}

void GUIClickEventReceiver::BuyMission(int a) {
    const auto mission = MissionManager::instance->activeMissions.at(std::size_t(a));
    if (!mission) return;
    DataManager& data = *DataManager::instance;
    const int cost = gui().GetSkipCost();
    if (data.GetTotalCoins() < cost)
        return gui().ShowInsufficientCurrencyPopup(InsufficientType::Coins, cost - data.GetTotalCoins(), false);
    data.adjustTotalCoins(-cost, "Mission");
    data.SpentCoinOnShopping(cost);
    data.SetTotalSkippedMission(data.GetTotalSkippedMission() + 1);
    mission->MarkCompleteStatus(true);
    show(GUIState::MissionComplete);
    QxAnalyticsManager::SendEvent_RevoruMarvek("Mission_Skip", std::to_string(data.GetProgressionLevel() + 1),
                                               Flow::Sink, cost, Money::Coins, data.GetTotalCoins(), {mission->id});
    FirebaseAnalyticsManager::SendAnalyticsEvent_MissionSkip(a, "missions");
}
