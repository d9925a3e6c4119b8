#include "ui/GUIManager.h"

#include "progression/LocalizationXML.h"
#include "progression/MissionManager.h"
#include "run/DataManager.h"
#include "run/GameManager.h"

COMPONENT(GUIManager);

void GUIManager::onCreate() { instance = this; }

void GUIManager::onStart() {
    isFirstLaunchForFB = settings().getInt("isFirstLaunchForFB") == 0;
    startTask(LoadUI());
}

// The menu never waits longer than a frame for the texts.
Task GUIManager::LoadUI() {
    if (!LocalizationXML::isXMLDone) co_await nextFrame();
    gameManager = GameManager::instance;
    dataManager = DataManager::instance;
    missionManager = MissionManager::instance;

    show(storePanel);   // for an instant: others look for its component
    for (Object* panel : {mainMenuPanel.get(), storePanel.get(), endGamePanel.get(), countdownPanel.get(),
                          settingsPanel.get(), AboutUsPanel.get(), profilePanel.get(), leaderboardPanel.get(),
                          loadingPanel.get(), missionCompletedPanel.get(), MysteryBoxPanel.get()})
        hide(panel);
    hideStartButtons();
    hideOnly(pausePanel);
    Camera_Pan();
}

void GUIManager::Camera_Pan() { startTask(PlayInitialCameraSequence()); }

Task GUIManager::PlayInitialCameraSequence() {
    co_await nextFrame();
    if (listener) listener->setEnabled(true);
    startTask(StartGame());
}

Task GUIManager::StartGame() {
    co_await nextFrame();
    GameManager::instance->startGame(false);
}

void GUIManager::ToggleMainMenuPanel(bool flag) {
    activateObject(mainMenuPanel, flag);
    if (flag) startTask(StartGame());
}

void GUIManager::onFrame() {
    if (guiState == GUIState::Loading && loadingPanelNaan) loadingPanelNaan->turn(up, 20);
}
