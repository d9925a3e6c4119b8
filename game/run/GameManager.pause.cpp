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
    if (showPauseMenu) guiManager->showGUI(pause ? GUIState::Pause : GUIState::InGame);
    if (!isReviveActive) playMusic(pause);
    if (!showCountdown) return applyPause(pause);
    startTask(resumeCountdown(pause));
}

void GameManager::applyPause(bool pause) {
    if (!pause) Costume::takeOffUnpaid();
    onPauseGame(_gamePaused = pause);
    inputController->setEnabled(!pause);
    gamePaused = pause;
}

// The rocket pack and the sleigh roar as long as he is up there, not as long as their time is shown.
bool GameManager::roars() const {
    return playerController->dronesActive && !powerUpManager->isPowerUpActive(PowerUpTypes::Matki);
}

// A festival's drums are heard instead of the ride's music, but not in a pause.
void GameManager::playMusic(bool pause) {
    AudioManager& audio = *audioManager;
    audio.MuteTriggerZone(pause);
    audio.backgroundAudio->volume = audio.triggerZoneActive && !pause ? 0 : audio.musicVolume;
    if (pause) {
        if (roars()) audio.playloopableSoundEffects(false, SoundEffects::Rocket_Expulsion);
        return audio.playBackgroundMusic(true, audio.Pause, 1);
    }
    const bool inPot = powerUpManager->isPowerUpActive(PowerUpTypes::Matki);
    audio.playBackgroundMusic(true,
                              inPot               ? audio.tobrinFlightMode
                              : isBossFightActive ? audio.bossFightBG
                                                  : audio.backgroundMusic_InGame,
                              1);
}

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
