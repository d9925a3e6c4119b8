#include "heroes/HeroScreens.h"

#include "heroes/SpecialPowerUpPanel.h"
#include "heroes/StoreViewCustomCharacter.h"
#include "ui/AudioManager.h"
#include "ui/GUIClickEventReceiver.h"
#include "ui/GUIManager.h"
#include "ui/PopupManager.h"

COMPONENT(HeroScreens);

static void back(void (*leave)()) {
    if (PopupManager::GetInstance()->blocks()) return;
    AudioManager::instance->playSoundEffect(SoundEffects::ButtonBack);
    leave();
}

static const ClickActions actions{
    {ClickType::BackFromCharacterSelection, [](auto&) { back([] { HeroScreens::instance->leaveWardrobe(); }); }},
    {ClickType::BackFromSpecialPowerUpPanel, [](auto&) { back([] { HeroScreens::instance->leaveGarage(); }); }},
};

void HeroScreens::openWardrobe(GUIState leadsBackTo) {
    before = leadsBackTo;
    GUIManager::instance->showGUI(GUIState::CharacterSelection);
}

void HeroScreens::OnButton_Wardrobe() { openWardrobe(GUIManager::instance->guiState); }

void HeroScreens::leaveWardrobe() {
    StoreViewCustomCharacter::instance->carousel->centered = nullptr;
    GUIManager::instance->showGUI(std::exchange(before, GUIState::MainMenu));
}

void HeroScreens::leaveGarage() {
    SpecialPowerUpPanel::instance->inView = -1;
    GUIManager::instance->showGUI(GUIState::MainMenu);
}
