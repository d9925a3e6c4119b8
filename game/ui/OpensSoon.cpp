#include "ui/OpensSoon.h"

#include "hud/EndGamePanel.h"
#include "ui/AudioManager.h"
#include "ui/GUIManager.h"
#include "ui/MainMenuPanel.h"

COMPONENT(OpensSoon);

void OpensSoon::OnClick() {
    AudioManager::instance->playSoundEffect(SoundEffects::ButtonBack);
    GUIManager& gui = *GUIManager::instance;
    gui.showGUI(gui.GameStarted ? GUIState::EndGame : GUIState::MainMenu);
}

void OpensSoon::OnButton_Play() {
    OnClick();
    GUIManager::instance->GameStarted ? EndGamePanel::instance->OnButton_Play() : MainMenuPanel::startRunFromMenu();
}
