#include "ui/OpensSoon.h"

#include "ui/AudioManager.h"
#include "ui/GUIManager.h"

COMPONENT(OpensSoon);

void OpensSoon::OnClick() {
    AudioManager::instance->playSoundEffect(SoundEffects::ButtonBack);
    object->setActive(false);
    GUIManager& gui = *GUIManager::instance;
    gui.showGUI(gui.GameStarted ? GUIState::EndGame : GUIState::MainMenu);
}
