// Single panels and popups.
#include "ui/GUIManager.h"
#include "ads/AdPopUps.h"
#include "hud/MessagePopUps.h"
#include "hud/OfferPopUps.h"
#include "hud/RevivePanel.h"
#include "hud/RewardPopUps.h"
#include "hud/TopLeftPanel.h"
#include "progression/MysteryBox.h"
#include "run/DataManager.h"
#include "run/FirebaseAnalyticsManager.h"
#include "run/GameManager.h"
#include "run/Globals.h"
#include "ui/ConfirmPopUps.h"
#include "ui/GUIClickEventReceiver.h"
#include "ui/StorePanel.h"
#include "ui/UIManager.h"

namespace {

PopupManager& popups() { return *PopupManager::GetInstance(); }

// Opens a popup, or closes all of its kind.
template<class T> Ref<T> toggle(Popup popup, bool activate) {
    if (activate) return popups().ActivatePopUp<T>(popup);
    popups().ClosePopup<T>();
    return nullptr;
}

}   // namespace

void GUIManager::message(const std::string& key) {
    ShowFullyUpgradePopup(true);
    fullyUpgradePopUp->m_desc->text = Globals::GetText(key);
}

// --- Panels ---

void GUIManager::ToggleStorePanel(bool flag) { activateObject(storePanel, flag); }
void GUIManager::ActiavteMainMenuPanel(bool flag) { activateObject(mainMenuPanel, flag); }
void GUIManager::ToggleCountdownPanel(bool enable) { activateObject(countdownPanel, enable); }
void GUIManager::hideMainMenuLeftPanel() { hide(mainMenuLeftPanel); }
void GUIManager::hideCharacterSelection() {
    hideOnly(CharacterSelectionPanel), hide(mainMenuLeftPanel), show(mainMenuPanel);
}
void GUIManager::hideDailyChallenge() { hideOnly(DailyChallengePanelObj); }
void GUIManager::HideDiwaliRewardPanel() { hide(DiwaliRewardPanel); }
void GUIManager::hideRateUsPanel() { hideOnly(RateusPanel); }
void GUIManager::HideLevelUpPanel() { hide(levelUpPanel); }
void GUIManager::hideGPGSPanel() { hideOnly(GPGSPanel); }
void GUIManager::hideSettings() { hideOnly(settingsPanel); }
void GUIManager::showAboutPanel() { hide(settingsPanel), show(AboutUsPanel); }
void GUIManager::showCreditsPanel() { hide(settingsPanel), show(CreditsPanel); }
void GUIManager::HideMissions() { hide(missionsPanel), show(mainMenuPanel); }
void GUIManager::hideUpgradesScreen() { show(mainMenuPanel), hide(upgradesPanel); }
void GUIManager::HideAchievements() { hide(achievementsPanel), show(mainMenuPanel); }
void GUIManager::HideStats() { hide(statsPanel), showGUI(GUIState::Settings); }
void GUIManager::HideUnwantedObjects() { hide(storeUpgradesPanel), hide(storeFreeCoinsPanel); }
void GUIManager::ShowStoreSecretBox() { hide(storePowerUpsPanel), HideUnwantedObjects(); }
void GUIManager::CustomizationPopup(bool activate) { activateObject(CustomizationPopupGO, activate); }
void GUIManager::HideRewardPopup() { hideOnly(RewardPopupObj); }
void GUIManager::ShareErrorPopUp(bool active) { activateObject(SharePopUp, active); }
void GUIManager::BadgeShareErrorPopUp(bool active) { activateObject(BadgeSharePopUp, active); }
void GUIManager::FeedBaack_ConformationPopup(bool activate) { activateObject(Feedback_popup_Conformation, activate); }
void GUIManager::showMainMenuLeftPanel() {}   // gives the profile the player's picture; nobody has one yet

void GUIManager::FeedBaack_TextPopup(bool activate) {
    activateObject(Feedback_popup_Text, activate);
    dataManager->SetFeedbackStatus(true);
}

void GUIManager::ShowStoreNaans_Revive() {
    show(storePanel);
    StorePanel::_estore = StorePanel::eStore::COINS;
}

void GUIManager::ShowStoreNaans() {
    hide(CustomizationPopupGO);
    hideOnly(CharacterSelectionPanel), hideOnly(missionCompletedPanel);
    if (!storePanel->isActive()) show(storePanel);
}

void GUIManager::ShowRewardPopup(PowerUpDataManager::eRewardType, int) { showOnly(RewardPopupObj); }

void GUIManager::OpenGPGSPanel() {
    hideOnly(mainMenuPanel);
    switch (guiState) {
        case GUIState::Store:
        case GUIState::Stats:
        case GUIState::CharacterSelection:
        case GUIState::DailyChallenge:
        case GUIState::TimerMysteryBox: return;
        default:
            if (!GameStarted) showGUI(GUIState::GPGSPanelOpen);
    }
}

void GUIManager::ShowProfile() {
    toStats();
    guiState = GUIState::Stats;
    hideOnly(settingsPanel);
    UIManager::Instance()->SetActiveBlackTilt(false);
    show(statsPanel);
    hide(mainMenuLeftPanel), hide(mainMenuPanel);
}

void GUIManager::ShowAchiements() {
    hide(FacebookAchiev);
    show(achievementsPanel);
    hide(mainMenuLeftPanel), hide(mainMenuPanel);
}

void GUIManager::TogglePauseMenu(bool toggle) {
    if (inGameLeftPanel) inGameLeftPanel->setActive(!toggle);
    if (pausePanel) pausePanel->setActive(toggle);
    TopLeftPanel::skipFTUEOnce = false;
}

void GUIManager::ShowLeaderboardLoading(bool activate, bool showAnimation) {
    if (activate) guiState = GUIState::Loading;
    if (const auto tween = loadingPanel ? loadingPanel->get<Tween>() : nullptr) tween->setEnabled(showAnimation);
    activateObject(loadingPanel, activate);
}

// --- Popups ---

// Shown at once, also over another one: the caller now writes its line.
void GUIManager::ShowFullyUpgradePopup(bool activate) {
    fullyUpgradePopUp = toggle<FullyUpgradePopUp>(Popup::FullyUpgrade, activate);
    if (fullyUpgradePopUp) fullyUpgradePopUp->object->setActive(true);
}

void GUIManager::ShowLevelUpPopup(bool activate) { toggle<LevelUpPopup>(Popup::LevelUp, activate); }
void GUIManager::ShowHeadstartPopup() { headStartPopup = toggle<HeadStartPopup>(Popup::HeadStart, true); }
void GUIManager::HideHeadstartPopup() { toggle<HeadStartPopup>(Popup::HeadStart, false); }

void GUIManager::ShowInsufficientCurrencyPopup(InsufficientType eType, int iInsufficientBy, bool isReviving) {
    gameManager->eInsufficientType = eType;
    gameManager->iInsufficientBy = iInsufficientBy;
    gameManager->bIsReviving = isReviving;
    insufficientCurrencyPopup = toggle<InsufficientCurrencyPopup>(Popup::InsufficientCurrency, true);
}

void GUIManager::HideInsufficientCurrencyPopup() {
    toggle<InsufficientCurrencyPopup>(Popup::InsufficientCurrency, false);
}

void GUIManager::ShowMysterBoxTimerPopup(bool activate) {
    mysteryBoxTimerPopup = toggle<PopUpMysteryBoxTimer>(Popup::MysteryBoxTimer, activate);
}

void GUIManager::ShowPauseAfterVideoAd(bool activate) {
    UIManager::Instance()->SetActiveBlackTilt(false);
    popUpPauseAfterVideoAd = toggle<PopUpPauseAfterVideoAd>(Popup::PauseAfterVideoAd, activate);
}

void GUIManager::ShowErrorPopUp() { errorPopUp = toggle<ErrorPopUp>(Popup::ErrorPopup, true); }

void GUIManager::EnableBlockerPopup(bool enabled) {
    GUIClickEventReceiver::enableGameBlockerPopup = enabled;
    popUpPleaseWait = toggle<PopUpPleaseWait>(Popup::PleaseWait, enabled);
}

void GUIManager::ToggleRevivePanel(bool flag) {
    GameManager::instance->isReviveActive = flag;
    if (flag) popups().ClosePopup<PopUpMissionNotification>();
    revivePopup = toggle<::RevivePanel>(Popup::Revive, flag);
}

void GUIManager::ShowMainMenuPopUp() {
    if (popups().blocks()) return;
    mainMenuPopUp = toggle<MainMenuPopUp>(Popup::MainMenu, true);
    mainMenuPopUp->SetProgressionLostText();
}

// --- Banners close by themselves, also while the run is paused ---

template<class T> Task GUIManager::closeLater(double time) {
    co_await realSeconds(time);
    popups().ClosePopup<T>();
}

void GUIManager::ShowMissionNotification() {
    popUpMissionNotification = toggle<PopUpMissionNotification>(Popup::MissionNotification, true);
    startTask(closeLater<PopUpMissionNotification>(5));
}

void GUIManager::ShowDailyChallengeNotification() {
    popUpDailyChallengeNotification = toggle<PopUpDailyChallengeNotification>(Popup::DailyChallengeNotification, true);
    startTask(closeLater<PopUpDailyChallengeNotification>(2));
}

void GUIManager::ShowCharacterTokenNotification(CharacterType type) {
    CharacterTokenNotification::CollectedCharToken = type;
    characterTokenNotification = toggle<CharacterTokenNotification>(Popup::CharacterTokenNotification, true);
    startTask(closeLater<CharacterTokenNotification>(2));
}

// --- Reward boxes ---

void GUIManager::ShowMysteryBox(MysteryBoxTimer* timer) {
    FirebaseAnalyticsManager::SendAnalyticEvent_HomeTap(A_HomeTap::Gift_Box);
    if (GameManager::GachaLock) return ShowMysterBoxTimerPopup(true);
    MysteryBoxTimer::instance = timer;
    MysteryBoxTimer::m_mysteryboxSource = MysteryBoxTimer::MysteryBoxSource::DAILYTIMER;
    formerState = std::exchange(guiState, GUIState::TimerMysteryBox);
    dataManager->SetTimerMysteryBoxOpenCount(dataManager->GetTimerMysteryBoxOpenCount() + 1);
    dataManager->SetNumOfMysteryBoxCollected(dataManager->GetNumOfMysteryBoxCollected() + 1);
    hide(mainMenuPanel), hide(missionCompletedPanel), hide(storePanel), hide(DailyChallengePanelObj);
    hideOnly(specialPowerUpPanel);
    ShowMysteryBoxPanel();
    MysteryBox::m_ChestSource = MysteryBox::eChestSource::FREE_BOX;
    ShowMysterBoxTimerPopup(false);
    timer->OnClickTimerMysteryBox();
    settings().set("FirstTimeGacha", 1);
    FirebaseAnalyticsManager::SendAnalyticsEvent_Gift_Box_Collected("TimerBox");
}

void GUIManager::ShowMysteryBoxRewardPanel() {
    IsmysteryboxRewardPanelOpen = true;
    UIManager::Instance()->SetActiveBlackTilt(true);
    UIManager::Instance()->SetBlackTiltDepth(100);
    mysteryBoxReward = toggle<MysteryBoxRewardPanel>(Popup::MysteryBoxReward, true);
}

void GUIManager::HideMysteryBoxRewardPanel() {
    UIManager::Instance()->SetBlackTiltDepth(0);
    toggle<MysteryBoxRewardPanel>(Popup::MysteryBoxReward, false);
    IsmysteryboxRewardPanelOpen = false;
}
