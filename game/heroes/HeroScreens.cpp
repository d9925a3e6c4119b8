// The ways out of the screens of riders and bicycles.
#include "ui/AudioManager.h"
#include "ui/GUIClickEventReceiver.h"
#include "ui/GUIManager.h"
#include "ui/PopupManager.h"

static void backToMenu(GUIClickEventReceiver&) {
    if (PopupManager::GetInstance()->blocks()) return;
    AudioManager::instance->playSoundEffect(SoundEffects::ButtonBack);
    GUIManager::instance->showGUI(GUIState::MainMenu);
}

static const ClickActions actions{
    {ClickType::BackFromCharacterSelection, backToMenu},
    {ClickType::BackFromSpecialPowerUpPanel, backToMenu},
};
