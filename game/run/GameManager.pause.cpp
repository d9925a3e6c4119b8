// Pause and resume, also when the player looks elsewhere. Nothing stops the clock: whoever moves hears of the pause.
#include "run/GameManager.h"
#include "heroes/Costume.h"
#include "run/InputController.h"
#include "run/PlayerController.h"
#include "run/PowerUpManager.h"
#include "ui/AudioManager.h"
#include "ui/GUIManager.h"

void GameManager::pauseGame(bool pause, bool showPauseMenu, bool showCountdown) {
    stopTask<&GameManager::resumeCountdown>();
    guiManager->ToggleCountdownPanel(false);
    audioManager->stopSoundEffect(SoundEffects::CountDown);
    if (showPauseMenu) guiManager->showGUI(pause ? GUIState::Pause : GUIState::InGame);
    if (roars() && pause) audioManager->playloopableSoundEffects(false, SoundEffects::Rocket_Expulsion);
    if (!pause) guiManager->countRideButtons();
    waits = pause;
    if (!showCountdown) return applyPause(pause);
    startTask(resumeCountdown(pause));
}

void GameManager::applyPause(bool pause) {
    if (!pause) Costume::takeOffUnpaid();
    onPauseGame(_gamePaused = pause);
    inputController->setEnabled(!pause);
    gamePaused = pause;
}

// As long as he is up there, not as long as its time is shown. The rocket pack and the sleigh roar.
bool GameManager::fliesInPot() const {
    return playerController->dronesActive && powerUpManager->isPowerUpActive(PowerUpTypes::Matki);
}
bool GameManager::roars() const { return playerController->dronesActive && !fliesInPot(); }

void GameManager::showDigit(int number) {
    const std::array digits{countdown1, countdown2, countdown3};
    for (int i = 0; i < 3; ++i)
        if (digits[i]) digits[i]->setActive(i + 1 == number);
}

Task GameManager::resumeCountdown(bool pause) {
    guiManager->ToggleCountdownPanel(true);
    audioManager->playSoundEffect(SoundEffects::CountDown);
    for (int number = 3; number > 0; --number) {
        showDigit(number);
        co_await realSeconds(1);
    }
    showDigit(0);
    guiManager->ToggleCountdownPanel(false);
    if (roars()) audioManager->playloopableSoundEffects(true, SoundEffects::Rocket_Expulsion);
    applyPause(pause);
}

void GameManager::onFrame() {
    if (!app().focused) pauseWithoutFocus();
    if (isReviveActive) stepRevive();
}

void GameManager::onAppFocus(bool) { pauseWithoutFocus(); }

void GameManager::pauseWithoutFocus() {
    if (gameActive && !_gamePaused && !pausing) pausing = startTask(openPauseMenu());
}

// By then he may have fallen, or something else has paused the ride.
Task GameManager::openPauseMenu() {
    co_await seconds(0.03);
    if (gameActive && !_gamePaused) pauseGame(true, true, false);
}
