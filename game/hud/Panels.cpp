// The first, silent bodies of the panels.
#include "hud/CoinGUICollection.h"
#include "hud/EndGamePanel.h"
#include "hud/HUDPanel.h"
#include "hud/InGameRightPanel.h"
#include "hud/LapPercentage.h"
#include "hud/MessagePopUps.h"
#include "hud/OfferPopUps.h"
#include "hud/PausePanel.h"
#include "hud/PopupTexts.h"
#include "hud/RevivePanel.h"
#include "hud/TopLeftPanel.h"
#include "progression/ReviveConfigData.h"
#include "run/GameManager.h"

COMPONENT(FullyUpgradePopUp);
COMPONENT(ErrorPopUp);
COMPONENT(PopUpPleaseWait);
COMPONENT(PopUpMissionInfo);
COMPONENT(PopUpMissionNotification);
COMPONENT(PopUpDailyChallengeNotification);
COMPONENT(PopupTexts);
COMPONENT(RevivePanel);
COMPONENT(EndGamePanel);
COMPONENT(TopLeftPanel);
COMPONENT(LapPercentage);
COMPONENT(InGameRightPanel);
COMPONENT(CoinGUICollection);
COMPONENT(HUDPanel);
COMPONENT(HideBuyNaansScreen);
COMPONENT(PausePanel);
COMPONENT(HeadStartPopup);
COMPONENT(InsufficientCurrencyPopup);
COMPONENT(FreePowerUpPopUp);
COMPONENT(PopUpSkipFTUE);

void FullyUpgradePopUp::OnButton_Ok() { PopupManager::GetInstance()->ClosePopup<FullyUpgradePopUp>(); }
void ErrorPopUp::onEnable() { m_Description->text = "Facebook login failed"; }
void ErrorPopUp::OnButton_Yes() { OnButton_No(); }
void ErrorPopUp::OnButton_No() { PopupManager::GetInstance()->ClosePopup<ErrorPopUp>(); }
void PopUpMissionInfo::CloseThisPopup() { PopupManager::GetInstance()->ClosePopup<PopUpMissionInfo>(); }
const std::string& PopupTexts::chosen(const std::string& english, const std::string&) { return english; }

void RevivePanel::onEnable() {}
void RevivePanel::onFrame() {}
void RevivePanel::OnButton_Revive() {}
void RevivePanel::OnButton_WatchVideo() {}
void RevivePanel::OnButton_GiveUp() { GameManager::instance->ClearReviveTimer(); }

void EndGamePanel::onEnable() {}
void EndGamePanel::onDisable() {}
void EndGamePanel::OnButton_Play() { GameManager::instance->restartGame(true); }
void EndGamePanel::OnButton_MainMenu() { GameManager::instance->backToMainMenu(false); }
void EndGamePanel::OnButton_Store() {}
void EndGamePanel::OnButton_DoubleReward() {}
void EndGamePanel::OnWatchADButton() {}
void EndGamePanel::OnMutiplerButton() {}
void EndGamePanel::OnButton_FacebookLogin() {}
void EndGamePanel::OnButton_FacebookShare() {}
void EndGamePanel::CoinUpdate() {}
void EndGamePanel::TokenUpdate() {}
void EndGamePanel::ShowPlayerData(bool) {}

void TopLeftPanel::onEnable() {}
void TopLeftPanel::onStart() {}
void TopLeftPanel::onFrame() {}
void TopLeftPanel::Active_Powerup(const std::string&, float) {}
void TopLeftPanel::ActivateMatkiPowerup() {}
void TopLeftPanel::UpdatePanjaFill() {}
void TopLeftPanel::DispenseBossFightReward() {}
void TopLeftPanel::EnableBossfightExclusions(bool) {}
void TopLeftPanel::AnimateFillLevel() {}
void TopLeftPanel::ResetToTarget() {}
void TopLeftPanel::RemoveSkipFTUE() {}
void TopLeftPanel::CloseSkipPopUp() {}
void TopLeftPanel::OnButton_Pause() { GameManager::instance->pauseGame(true, true, false); }
void TopLeftPanel::OnButton_Laps() {}
void TopLeftPanel::OnClick_SkipPopUp() {}
int TopLeftPanel::SkipFTUE() const { return 1; }
float TopLeftPanel::FTUESkipButtonTime() const { return 3; }

void LapPercentage::onFrame() {}
void LapPercentage::ShowNotification() {}
bool LapPercentage::CheckLapComplete() { return false; }

void InGameRightPanel::onEnable() {}
void InGameRightPanel::onFrame() {}
void InGameRightPanel::enablePowerUps() {}
void InGameRightPanel::DisableAll() {}
void InGameRightPanel::AnimateHoverBoardFill() {}
void InGameRightPanel::ForceDisableHoverBoard() {}
void InGameRightPanel::InteractPowerUpButton(Object*, bool) {}
void InGameRightPanel::ActivateHoverBoard() {}
void InGameRightPanel::OnButton_Shield() {}
void InGameRightPanel::OnButton_Magnet() {}
void InGameRightPanel::OnButton_Speed() {}
void InGameRightPanel::OnButton_DoubleCoin() {}
void InGameRightPanel::OnButton_Headstart() {}
void InGameRightPanel::OnButton_MegaHeadstart() {}
void InGameRightPanel::OnButton_ScoreBooster() {}

void CoinGUICollection::onStart() {}
void CoinGUICollection::onFrame() {}
void CoinGUICollection::coinCollected(int coinValue) { GameManager::instance->coinCollected(coinValue); }
void CoinGUICollection::gameOver() {}

void HUDPanel::onEnable() {}
void HUDPanel::Updatelabels() {}

void PausePanel::onEnable() {}
void PausePanel::onAppFocus(bool) {}
void PausePanel::OnButton_Resume() { GameManager::instance->pauseGame(false, true, true); }
void PausePanel::OnButton_MainMenu() {}
void PausePanel::OnButton_Settings() {}
void PausePanel::OnMissionInfoBtn() {}
void PausePanel::BuyMission(int) {}
void PausePanel::OnButton_AD(int) {}
void PausePanel::Initialize() {}

void HeadStartPopup::setSource(bool headStart, bool megaHeadStart, bool scoreBooster) {
    fromHeadstart = headStart, fromMegaHeadstart = megaHeadStart, fromScoreBooster = scoreBooster;
}
void HeadStartPopup::onEnable() { GameManager::instance->pauseGame(true, false, false); }
void HeadStartPopup::CloseBtn() {
    ClosePopup();
    GameManager::instance->pauseGame(false, false, true);
}
void InsufficientCurrencyPopup::OnButton_Close() { ClosePopup(); }
void FreePowerUpPopUp::OnButton_Cancel() {
    ClosePopup();
    GameManager::instance->pauseGame(false, false, true);
}
void PopUpSkipFTUE::OnClick_No() {
    ClosePopup();
    GameManager::instance->pauseGame(false, false, true);
}
