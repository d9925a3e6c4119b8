#include "heroes/HeroScreens.h"

#include "heroes/SpecialPowerUpPanel.h"
#include "heroes/StoreViewCustomCharacter.h"
#include "ui/GUIManager.h"

COMPONENT(HeroScreens);

void HeroScreens::OnButton_Wardrobe() {
    if (const auto wardrobe = StoreViewCustomCharacter::instance) wardrobe->carousel->centered = nullptr;
    GUIManager::instance->showGUI(GUIState::CharacterSelection);
}

void HeroScreens::OnButton_Garage() {
    if (const auto garage = SpecialPowerUpPanel::instance) garage->inView = -1;
    GUIManager::instance->showGUI(GUIState::SpecialPowerUp);
}
