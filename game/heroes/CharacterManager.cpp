#include "heroes/CharacterManager.h"

#include "ads/FreeSkinViaAdManager.h"
#include "base/DataManager.h"
#include "base/Globals.h"
#include "base/SyncManager.h"
#include "heroes/CharacterTokenNotification.h"
#include "heroes/NewRiderPopUp.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "ui/GUIManager.h"
#include "ui/Reward.h"

#include <algorithm>

COMPONENT(CharacterManager);

namespace {

// The saved game keeps the member's name, also of the first one.
template<class Type> Type saved(const char* key, Type fallback) {
    if (!settings().has(key)) settings().set(key, std::string(nameOf(fallback)));
    int value = int(fallback);
    enumNames<Type>().find(settings().getText(key), value);
    return value > int(Type::NONE) && value < int(Type::MAX) ? Type(value) : fallback;
}

Saved<int> tokens(CharacterType type) { return Saved<int>{std::string(nameOf(type)) + "_TOKEN_CNT"}; }
template<class Type> Saved<bool> unlocked(Type type) { return Saved<bool>{std::string(nameOf(type)) + "_UNLOCK"}; }

// One that the file leaves out is free.
template<class Entry, class Type> const Entry& entryOf(const std::vector<Entry>& entries, Type type) {
    static const Entry unknown = Entry();
    const auto found = std::ranges::find(entries, type, &Entry::type);
    return found == entries.end() ? unknown : *found;
}

}   // namespace

Money currencyOf(UnlockingMethod method) {
    return method == UnlockingMethod::PremiumCurrency ? Money::Tokens : Money::Coins;
}

// Whoever is free now stays the player's when a later file sells him.
static void keepGifts(CharacterManager& manager) {
    for (const Character& rider : manager.CharacterInfo.CharacterInfoList)
        if (!unlocked(rider.type) && manager.IsCharacterUnlocked(rider.type)) manager.SetCharacterUnlocked(rider.type);
    for (const Bike& bike : manager.CharacterInfo.BikeInfoList)
        if (!unlocked(bike.type) && manager.IsBikeUnlocked(bike.type)) manager.SetBikeUnlocked(bike.type);
}

void CharacterManager::onCreate() {
    instance = this;
    CharacterInfo.CharTokenValueInGold = 10;   // unless the file says otherwise
    SyncManager::ReadDataFromPlugin("CharacterInfoData.txt", CharacterInfo);
    keepGifts(*this);
}

// --- Who rides on what ---

CharacterType CharacterManager::CurrentSelChar() const { return saved("CUR_CHAR", CharacterType::POLICE); }
BikeType CharacterManager::CurrentSelBike() const { return saved("CUR_BIKE", BikeType::Bike1); }

void CharacterManager::setCurrentSelChar(CharacterType character) {
    if (character == CurrentSelChar()) return;
    settings().set("CUR_CHAR", std::string(nameOf(character)));
    GameManager::instance->UpdateActiveCharacter();
    onNewLook();
}

void CharacterManager::setCurrentSelBike(BikeType bike) {
    if (bike == CurrentSelBike()) return;
    settings().set("CUR_BIKE", std::string(nameOf(bike)));
    GameManager::instance->UpdateActiveCharacter();
    onNewLook();
}

Ref<Object> CharacterManager::GetSelectedCharacter() { return characters.at(std::size_t(CurrentSelChar())); }

// --- Riders ---

const Character& CharacterManager::GetCharacterData(CharacterType type) const {
    return entryOf(CharacterInfo.CharacterInfoList, type);
}

bool CharacterManager::IsCharacterUnlocked(CharacterType type) const {
    const Character& rider = GetCharacterData(type);
    return unlocked(type) || DataManager::instance->isCharacterPurchased(int(type)) || rider.UnlockAmount == 0 ||
           CollectedTokens(type) >= rider.ReqCharToken;
}

void CharacterManager::SetCharacterUnlocked(CharacterType type) {
    unlocked(type) = true;
    if (const auto& trials = FreeSkinViaAdManager::instance) trials->end(type);
}
void CharacterManager::SetCharacterLocked(CharacterType type) { unlocked(type) = false; }

bool CharacterManager::IsAllCharacterUnlocked() const {
    return std::ranges::all_of(CharacterInfo.CharacterInfoList, [this](const Character& rider) {
        return rider.comingSoon || IsCharacterUnlocked(rider.type);
    });
}

int CharacterManager::GetUnlockedCharacterCount() const {
    return int(std::ranges::count_if(CharacterInfo.CharacterInfoList,
                                     [this](const Character& rider) { return IsCharacterUnlocked(rider.type); }));
}

int CharacterManager::GetCharacterUnlockAmount(CharacterType type) const {
    return std::max(GetCharacterData(type).UnlockAmount - CollectedTokens(type) * CharacterInfo.CharTokenValueInGold,
                    0);
}

Price CharacterManager::GetPrice(CharacterType type) const {
    return {GetCharacterUnlockAmount(type), currencyOf(GetCharacterData(type).unlockBy)};
}

bool CharacterManager::BuyCharacter(CharacterType type) {
    const Character& rider = GetCharacterData(type);
    if (IsCharacterUnlocked(type) || rider.comingSoon || rider.unlockBy == UnlockingMethod::NONE) return false;
    return buy(GetPrice(type), "MePanel_" + std::string(nameOf(type)), [&] { SetCharacterUnlocked(type); });
}

int CharacterManager::CollectedTokens(CharacterType type) const { return tokens(type); }

void CharacterManager::SetCharCollectedTokens(CharacterType type, int count) {
    const bool wasHis = IsCharacterUnlocked(type);
    tokens(type) += count;
    if (!wasHis && IsCharacterUnlocked(type)) SetCharacterUnlocked(type), NewRiderPopUp::expect(type);
    if (GUIManager::instance->guiState == GUIState::InGame) CharacterTokenNotification::show(type);
}

CharacterType CharacterManager::GetNextCharacterToken() const {
    std::vector<CharacterType> missing;
    std::vector<int> weights;
    for (const Character& rider : CharacterInfo.CharacterInfoList) {
        if (rider.comingSoon || IsCharacterUnlocked(rider.type) || rider.Weightage <= 0) continue;
        missing.push_back(rider.type);
        weights.push_back(rider.Weightage);
    }
    return missing.empty() ? CharacterType::POLICE : missing[std::size_t(drawByWeight(weights))];
}

std::string CharacterManager::GetCharacterName(CharacterType type) {
    return Globals::GetText("Character_" + std::to_string(int(type) + 1));
}

std::string CharacterManager::pictureName(CharacterType type) {
    static const char* const names[] = {"marvek", "army", "navy", "airforce"};
    return names[std::size_t(type)];
}

// --- Bicycles ---

const Bike& CharacterManager::GetBikeData(BikeType type) const { return entryOf(CharacterInfo.BikeInfoList, type); }

bool CharacterManager::IsBikeUnlocked(BikeType type) const {
    return unlocked(type) || GetBikeData(type).unlockBy == UnlockingMethod::NONE;
}

void CharacterManager::SetBikeUnlocked(BikeType type) {
    unlocked(type) = true;
    if (const auto& trials = FreeSkinViaAdManager::instance) trials->end(type);
}
void CharacterManager::SetBikeLocked(BikeType type) { unlocked(type) = false; }

int CharacterManager::GetUnlockedBikeCount() const {
    return int(std::ranges::count_if(CharacterInfo.BikeInfoList,
                                     [this](const Bike& bike) { return IsBikeUnlocked(bike.type); }));
}

bool CharacterManager::BuyBike(BikeType type) {
    if (IsBikeUnlocked(type) || GetBikeData(type).comingSoon) return false;
    const Price price{GetBikeUnlockAmount(type), currencyOf(GetBikeData(type).unlockBy)};
    return buy(price, "MePanel_" + std::string(nameOf(type)), [&] { SetBikeUnlocked(type); });
}

std::string CharacterManager::GetBikeName(BikeType type) {
    return Globals::GetText("Bike_" + std::to_string(int(type) + 1));
}
