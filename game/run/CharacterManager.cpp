#include "run/CharacterManager.h"

COMPONENT(CharacterManager);

namespace {

// The saved game keeps the member's name.
template<class Type> Type saved(const char* key, Type fallback) {
    int value = int(fallback);
    enumNames<Type>().find(settings().getText(key), value);
    return Type(value);
}

}   // namespace

CharacterType CharacterManager::CurrentSelChar() { return saved("CUR_CHAR", CharacterType::POLICE); }
BikeType CharacterManager::CurrentSelBike() { return saved("CUR_BIKE", BikeType::Bike1); }

void CharacterManager::setCurrentSelChar(CharacterType character) {
    settings().set("CUR_CHAR", std::string(nameOf(character)));
}

void CharacterManager::setCurrentSelBike(BikeType bike) { settings().set("CUR_BIKE", std::string(nameOf(bike))); }

Ref<Object> CharacterManager::GetSelectedCharacter() { return characters.at(std::size_t(CurrentSelChar())); }
