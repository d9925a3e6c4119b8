#include "heroes/Selectable.h"

#include "ads/FreeSkinViaAdManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "base/LocalizationXML.h"
#include "heroes/Costume.h"
#include "heroes/SpecialPowerUpManager.h"

namespace {

CharacterManager& riders() { return *CharacterManager::instance; }
SpecialPowerUpManager& powers() { return *SpecialPowerUpManager::instance; }

SpecialPowerUpTypes variantsOf(SelectableType type) {
    return SpecialPowerUpTypes(int(type) - int(SelectableType::hoverBoard));
}

std::string wayTo(UnlockingMethod method) {
    switch (method) {
        case UnlockingMethod::GrindCurrency: return "Unlock_With_Soft_Currency";
        case UnlockingMethod::PremiumCurrency: return "Unlock_With_Hard_Currency";
        default: return "Free_Character";
    }
}

FreeSkinViaAdManager& trials() { return *FreeSkinViaAdManager::instance; }

// How a rider or bicycle can be had for a while.
Selectable withTrial(Selectable one, FreeSkinViaAdManager::Skin skin) {
    if (!one.owned) one.lentFor = trials().FreeSkinUnlockTimer(skin);
    if (trials().isOffered(skin))
        one.videos = trials().DisplayWatchedAd(skin), one.trial = trials().TimerTextDisplay(skin);
    return one;
}

Selectable rider(CharacterType type) {
    const Character& data = riders().GetCharacterData(type);
    const bool owned = riders().IsCharacterUnlocked(type);
    return {.name = CharacterManager::GetCharacterName(type),
            .description = Globals::GetText((owned || data.comingSoon) && data.UnlockAmount > 0
                                                ? "Character_About_" + std::to_string(int(type) + 1)
                                                : wayTo(data.unlockBy)),
            .picture = "face_" + CharacterManager::pictureName(type),
            .models = lookOf(type, riders().CurrentSelBike()),
            .owned = owned,
            .inUse = riders().CurrentSelChar() == type,
            .comingSoon = data.comingSoon,
            .price = riders().GetPrice(type),
            .badges = riders().CollectedTokens(type),
            .badgesNeeded = data.ReqCharToken,
            .brings = data.LinkedPowerup};
}

Selectable bicycle(BikeType type) {
    const Bike& data = riders().GetBikeData(type);
    const std::string number = std::to_string(int(type) + 1);
    return {.name = CharacterManager::GetBikeName(type),
            .description = Globals::GetText("Bike_About_" + number),
            .picture = "bike_" + number,
            .models = lookOf(riders().CurrentSelChar(), type),
            .owned = riders().IsBikeUnlocked(type),
            .inUse = riders().CurrentSelBike() == type,
            .comingSoon = data.comingSoon,
            .price = {data.UnlockAmount, currencyOf(data.unlockBy)},
            .brings = data.LinkedPowerup};
}

// The file's own words count. Those that the game came with are known in both languages.
std::string wordsOf(const std::string& key, const std::string& own) {
    const auto english = LocalizationXML::English_Dic.find(key);
    const bool isKnown = english != LocalizationXML::English_Dic.end() && (own.empty() || english->second == own);
    return isKnown ? Globals::GetText(key) : own;
}

Selectable powerUp(SpecialPowerUpTypes type, int index) {
    const SpecialPowerUps& data = powers().variants(type)[std::size_t(index)];
    return {.name = wordsOf(data.name, data.displayName),
            .description = wordsOf(data.name + "_about", data.description),
            .picture = type == SpecialPowerUpTypes::HeadStart       ? "shop_headstart"
                       : type == SpecialPowerUpTypes::MegaHeadStart ? "shop_megaheadstart"
                                                                    : data.name,
            .models = {"things/" + data.name + ".glb"},
            .owned = data.isOwned(),
            .inUse = powers().chosen(type) == index,
            .price = {data.unlockCost},
            .level = data.currentLevel,
            .levels = int(data.upgradeCost.size()) - 1,
            .nextLevel = {data.costOfNextLevel()},
            .duration = data.duration(),
            .nextDuration = data.duration(1)};
}

}   // namespace

int countOf(SelectableType type) {
    switch (type) {
        case SelectableType::characters: return int(CharacterType::MAX);
        case SelectableType::bikes: return int(BikeType::MAX);
        default: return int(powers().variants(variantsOf(type)).size());
    }
}

int inUse(SelectableType type) {
    switch (type) {
        case SelectableType::characters: return int(riders().CurrentSelChar());
        case SelectableType::bikes: return int(riders().CurrentSelBike());
        default: return powers().chosen(variantsOf(type));
    }
}

Selectable selectable(SelectableType type, int index) {
    switch (type) {
        case SelectableType::characters: return withTrial(rider(CharacterType(index)), CharacterType(index));
        case SelectableType::bikes: return withTrial(bicycle(BikeType(index)), BikeType(index));
        default: return powerUp(variantsOf(type), index);
    }
}

void choose(SelectableType type, int index) {
    switch (type) {
        case SelectableType::characters: riders().setCurrentSelChar(CharacterType(index)); break;
        case SelectableType::bikes: riders().setCurrentSelBike(BikeType(index)); break;
        default: return powers().choose(variantsOf(type), index);
    }
    FirebaseAnalyticsManager::SendAnalyticsEvent_select_content(std::string(nameOf(type)),
                                                                selectable(type, index).name);
}

void watchFor(SelectableType type, int index) {
    if (type == SelectableType::characters) trials().AdWatched(CharacterType(index));
    if (type == SelectableType::bikes) trials().AdWatched(BikeType(index));
}

bool unlock(SelectableType type, int index) {
    switch (type) {
        case SelectableType::characters: return riders().BuyCharacter(CharacterType(index));
        case SelectableType::bikes: return riders().BuyBike(BikeType(index));
        default: return powers().unlock(variantsOf(type), index);
    }
}

bool upgrade(SelectableType type, int index) {
    return type >= SelectableType::hoverBoard && powers().upgrade(variantsOf(type), index);
}
