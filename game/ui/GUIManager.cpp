#include "ui/GUIManager.h"

COMPONENT(GUIManager);

void GUIManager::Camera_Pan() {}
void GUIManager::ToggleMainMenuPanel(bool) {}
void GUIManager::showGUI(GUIState) {}
void GUIManager::activateObject(Object*, bool) {}
void GUIManager::ShowMissionsPanel() {}
void GUIManager::showUpgradesScreen() {}
void GUIManager::ShowMysteryBoxPanel() {}
void GUIManager::HideMysteryBoxPanel() {}
void GUIManager::ShowDailyChallengeRewardPanel() {}
void GUIManager::HideDailyChallengeRewardPanel() {}
void GUIManager::HideMissionCompletePanel(bool) {}
void GUIManager::updateStarsGrid(Object*, int, int) {}
void GUIManager::updatestargridSize(Sprite*) {}
int GUIManager::GetSkipCost() { return 0; }
void GUIManager::message(const std::string&) {}
void GUIManager::ToggleStorePanel(bool) {}
void GUIManager::ActiavteMainMenuPanel(bool) {}
void GUIManager::ToggleCountdownPanel(bool) {}
void GUIManager::hideMainMenuLeftPanel() {}
void GUIManager::hideCharacterSelection() {}
void GUIManager::hideDailyChallenge() {}
void GUIManager::HideDiwaliRewardPanel() {}
void GUIManager::hideRateUsPanel() {}
void GUIManager::HideLevelUpPanel() {}
void GUIManager::hideGPGSPanel() {}
void GUIManager::hideSettings() {}
void GUIManager::showAboutPanel() {}
void GUIManager::showCreditsPanel() {}
void GUIManager::HideMissions() {}
void GUIManager::hideUpgradesScreen() {}
void GUIManager::HideAchievements() {}
void GUIManager::HideStats() {}
void GUIManager::ShowStoreSecretBox() {}
void GUIManager::HideUnwantedObjects() {}
void GUIManager::ShowStoreNaans() {}
void GUIManager::ShowStoreNaans_Revive() {}
void GUIManager::CustomizationPopup(bool) {}
void GUIManager::ShowRewardPopup(PowerUpDataManager::eRewardType, int) {}
void GUIManager::HideRewardPopup() {}
void GUIManager::ShareErrorPopUp(bool) {}
void GUIManager::BadgeShareErrorPopUp(bool) {}
void GUIManager::FeedBaack_ConformationPopup(bool) {}
void GUIManager::FeedBaack_TextPopup(bool) {}
void GUIManager::showMainMenuLeftPanel() {}
void GUIManager::ShowMysteryBox(MysteryBoxTimer*) {}
void GUIManager::OpenGPGSPanel() {}
void GUIManager::ShowProfile() {}
void GUIManager::ShowAchiements() {}
void GUIManager::TogglePauseMenu(bool) {}
void GUIManager::ShowLeaderboardLoading(bool, bool) {}
void GUIManager::ShowFullyUpgradePopup(bool) {}
void GUIManager::ShowLevelUpPopup(bool) {}
void GUIManager::ShowHeadstartPopup() {}
void GUIManager::HideHeadstartPopup() {}
void GUIManager::ShowInsufficientCurrencyPopup(InsufficientType, int, bool) {}
void GUIManager::HideInsufficientCurrencyPopup() {}
void GUIManager::ShowMysterBoxTimerPopup(bool) {}
void GUIManager::ShowPauseAfterVideoAd(bool) {}
void GUIManager::ShowErrorPopUp() {}
void GUIManager::EnableBlockerPopup(bool) {}
void GUIManager::ToggleRevivePanel(bool) {}
void GUIManager::ShowMainMenuPopUp() {}
void GUIManager::ShowMissionNotification() {}
void GUIManager::ShowCharacterTokenNotification(CharacterType) {}
void GUIManager::ShowDailyChallengeNotification() {}
void GUIManager::ShowMysteryBoxRewardPanel() {}
void GUIManager::HideMysteryBoxRewardPanel() {}
void GUIManager::setInGameScore(int) {}
void GUIManager::setInGameCoinCount(int) {}
void GUIManager::setInGameCurrencyCount(int) {}
void GUIManager::ShowStartupPowerUp() {}
Task GUIManager::ShowInGameRightpanel() { co_return; }
void GUIManager::DisableInGameRightPanelItems() {}
void GUIManager::DisableSingleUseItems() {}
void GUIManager::waitforDailyChallengeCompletePanel() {}
std::string GUIManager::CurrentDayReward() { return {}; }
int GUIManager::GetNextFriend() { return -1; }
void GUIManager::ShowLeaderboards() {}
void GUIManager::HideLeaderboard() {}
void GUIManager::ShowFacebookPopUp() {}
void GUIManager::showFacebookLoginScreen() {}
void GUIManager::ShowWeeklyChallengeScreen() {}
void GUIManager::HideWeeklyChallengeScreen() {}
Task GUIManager::LoadUI() { co_return; }
Task GUIManager::PlayInitialCameraSequence() { co_return; }
Task GUIManager::StartGame() { co_return; }
void GUIManager::onCreate() { instance = this; }
void GUIManager::onStart() {}
void GUIManager::onFrame() {}
