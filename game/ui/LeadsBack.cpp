#include "ui/LeadsBack.h"

#include "hud/EndGamePanel.h"
#include "ui/AudioManager.h"
#include "ui/GUIManager.h"
#include "ui/MainMenuPanel.h"

COMPONENT(LeadsBack);

void LeadsBack::OnClick() {
    AudioManager::instance->playSoundEffect(SoundEffects::ButtonBack);
    GUIManager& gui = *GUIManager::instance;
    gui.showGUI(gui.GameStarted ? GUIState::EndGame : GUIState::MainMenu);
}

void LeadsBack::OnButton_Play() {
    OnClick();
    GUIManager::instance->GameStarted ? EndGamePanel::instance->OnButton_Play() : MainMenuPanel::startRunFromMenu();
}
