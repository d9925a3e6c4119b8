#include "heroes/NewRiderPopUp.h"

#include "base/Globals.h"
#include "base/Saved.h"
#include "heroes/Costume.h"
#include "ui/AudioManager.h"
#include "ui/GUIManager.h"

COMPONENT(NewRiderPopUp);

static Saved<int> expected{"NewRider", int(CharacterType::NONE)};

void NewRiderPopUp::expect(CharacterType rider) { expected = int(rider); }
bool NewRiderPopUp::isExpected() {
    const int rider = expected;
    return rider > int(CharacterType::NONE) && rider < int(CharacterType::MAX);
}

void NewRiderPopUp::onCreate() {
    if (isExpected()) rider = CharacterType(expected.get());
    expected = int(CharacterType::NONE);
}

void NewRiderPopUp::onEnable() {
    if (rider == CharacterType::NONE) return ClosePopup();
    const CharacterManager& riders = *CharacterManager::instance;
    figure->models = lookOf(rider, riders.CurrentSelBike());
    home->sprite = "home_" + CharacterManager::pictureName(rider);
    riderName->text = CharacterManager::GetCharacterName(rider);
    about->text = Globals::GetText("Character_About_" + std::to_string(int(rider) + 1));
    AudioManager::instance->playSoundEffect(SoundEffects::BossFightRewardSFX);
}

// After a ride he stands before its results, which have not been seen yet.
void NewRiderPopUp::OnButton_Ride() {
    CharacterManager::instance->setCurrentSelChar(rider);
    ClosePopup(true);
    if (GUIManager::instance->guiState != GUIState::EndGame) GUIManager::instance->OnButton_Play();
}
