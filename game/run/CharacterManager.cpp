#include "run/CharacterManager.h"

COMPONENT(CharacterManager);

void CharacterManager::onCreate() { instance = this; }
CharacterType CharacterManager::CurrentSelChar() { return {}; }
void CharacterManager::setCurrentSelChar(CharacterType) {}
BikeType CharacterManager::CurrentSelBike() { return {}; }
void CharacterManager::setCurrentSelBike(BikeType) {}
Ref<Object> CharacterManager::GetSelectedCharacter() { return {}; }
