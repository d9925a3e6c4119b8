#include "heroes/HeroScreens.h"

#include "heroes/NewRiderPopUp.h"
#include "heroes/SpecialPowerUpPanel.h"
#include "heroes/StoreViewCustomCharacter.h"
#include "run/GameManager.h"
#include "ui/GUIManager.h"

COMPONENT(HeroScreens);

// The new rider leads into another ride: one that waits comes first.
void HeroScreens::onFrame() {
    if (!NewRiderPopUp::isExpected() || GameManager::instance->rideWaits() || !GUIManager::instance->isScreenFree())
        return;
    const GUIState page = GUIManager::instance->guiState;
    if (page == GUIState::MainMenu || page == GUIState::EndGame || page == GUIState::FreeSpin)
        PopupManager::GetInstance()->ActivatePopUp<NewRiderPopUp>(Popup::NewRider);
}

void HeroScreens::OnButton_Wardrobe() {
    if (const auto wardrobe = StoreViewCustomCharacter::instance) wardrobe->carousel->centered = nullptr;
    GUIManager::instance->showGUI(GUIState::CharacterSelection);
}

static void showInGarage(SelectableType tab, int index) {
    GUIManager::instance->showGUI(GUIState::SpecialPowerUp);
    SpecialPowerUpPanel::instance->EnablePanel(tab);
    SpecialPowerUpPanel::instance->OnButton_Card(index);
}

void HeroScreens::openGarage(CharacterType inView) { showInGarage(SelectableType::characters, int(inView)); }
void HeroScreens::openGarage(BikeType inView) { showInGarage(SelectableType::bikes, int(inView)); }

void HeroScreens::OnButton_Garage() {
    if (const auto garage = SpecialPowerUpPanel::instance) garage->inView = -1;
    GUIManager::instance->showGUI(GUIState::SpecialPowerUp);
}
