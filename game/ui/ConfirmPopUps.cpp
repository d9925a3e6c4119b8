#include "ui/ConfirmPopUps.h"

#include "base/DataManager.h"
#include "hud/TopLeftPanel.h"
#include "missions/MissionManager.h"
#include "plugins/core/Deployment.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "ui/AudioManager.h"
#include "ui/GUIManager.h"
#include "ui/MainMenuPanel.h"

COMPONENT(QuitGamePopUp);
COMPONENT(MainMenuPopUp);
COMPONENT(RateUsPanel);

void QuitGamePopUp::OnButton_Yes() {
    if (std::exchange(GameManager::instance->killInitiated, true)) return;
    ClosePopup();
    app().onQuit();
}

void MainMenuPopUp::OnButton_Yes() {
    GameManager::instance->backToMainMenu(true);
    AudioManager::instance->playSoundEffect(SoundEffects::ButtonBack);
    PlayerController::instance->ResetParticles();
    TopLeftPanel::skipFTUEOnce = true;
    if (DataManager::instance->isOneLetterMissing()) MenuBadges::wordSeen = false;
    ClosePopup();
}

void RateUsPanel::onEnable() {
    if (deployment("gamePage").empty()) sendLater(0, "OnButton_Never");
}

void RateUsPanel::OnButton_Yes() {
    DataManager::instance->SetRatePanelStatus(true);
    app().onOpenAddress(deployment("gamePage"));
    OnButton_Never();
}

void RateUsPanel::OnButton_Never() {
    ClosePopup();
    const bool levelUp = MissionManager::instance->IsLevelUp();
    GUIManager::instance->showGUI(levelUp ? GUIState::LevelUp : GUIState::EndGame);
}
