#include "heroes/CharacterManager.h"

#include "heroes/CharacterTokenNotification.h"

#include "run/Globals.h"
#include "run/Saved.h"
#include "run/SyncManager.h"
#include "ui/GUIManager.h"

#include <algorithm>

COMPONENT(CharacterManager);

namespace {

// The saved game keeps the member's name.
template<class Type> Type saved(const char* key, Type fallback) {
    int value = int(fallback);
    enumNames<Type>().find(settings().getText(key), value);
    return value > int(Type::NONE) && value < int(Type::MAX) ? Type(value) : fallback;
}

Saved<int> tokens(CharacterType type) { return Saved<int>{std::string(nameOf(type)) + "_TOKEN_CNT"}; }
Saved<bool> unlocked(CharacterType type) { return Saved<bool>{std::string(nameOf(type)) + "_UNLOCK"}; }

}   // namespace

void CharacterManager::onCreate() {
    instance = this;
    CharacterInfo = SyncManager::ReadDataFromPlugin<CharacterInfoData>("CharacterInfoData.txt");
}

CharacterType CharacterManager::CurrentSelChar() { return saved("CUR_CHAR", CharacterType::POLICE); }
BikeType CharacterManager::CurrentSelBike() { return saved("CUR_BIKE", BikeType::Bike1); }

void CharacterManager::setCurrentSelChar(CharacterType character) {
    settings().set("CUR_CHAR", std::string(nameOf(character)));
}

void CharacterManager::setCurrentSelBike(BikeType bike) { settings().set("CUR_BIKE", std::string(nameOf(bike))); }

Ref<Object> CharacterManager::GetSelectedCharacter() { return characters.at(std::size_t(CurrentSelChar())); }

// One that the file leaves out is free.
const Character& CharacterManager::GetCharacterData(CharacterType type) const {
    static const Character unknown{};
    const auto found = std::ranges::find(CharacterInfo.CharacterInfoList, type, &Character::type);
    return found == CharacterInfo.CharacterInfoList.end() ? unknown : *found;
}

bool CharacterManager::IsCharacterUnlocked(CharacterType type) const {
    const Character& rider = GetCharacterData(type);
    return unlocked(type) || rider.UnlockAmount == 0 || CollectedTokens(type) >= rider.ReqCharToken;
}

void CharacterManager::SetCharacterUnlocked(CharacterType type) { unlocked(type) = true; }

int CharacterManager::CollectedTokens(CharacterType type) const { return tokens(type); }

void CharacterManager::SetCharCollectedTokens(CharacterType type, int count) {
    tokens(type) += count;
    if (IsCharacterUnlocked(type)) SetCharacterUnlocked(type);
    if (GUIManager::instance->guiState == GUIState::InGame) CharacterTokenNotification::show(type);
}

CharacterType CharacterManager::GetNextCharacterToken() const {
    std::vector<CharacterType> bag;
    for (const Character& rider : CharacterInfo.CharacterInfoList)
        if (!rider.comingSoon && !IsCharacterUnlocked(rider.type))
            bag.insert(bag.end(), std::size_t(std::max(rider.Weightage, 0)), rider.type);
    return bag.empty() ? CharacterType::POLICE : bag[std::size_t(randomInt(0, int(bag.size())))];
}

std::string CharacterManager::GetCharacterName(CharacterType type) {
    return Globals::GetText("Character_" + std::to_string(int(type) + 1));
}
