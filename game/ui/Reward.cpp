#include "ui/Reward.h"

#include "base/Globals.h"
#include "base/Goods.h"

#include <algorithm>

static const Good& goodOf(Reward::Type type) {
    return type == Reward::MYSTERY_BOX ? good(PowerUpTypes::MysteryBox) : good(type);
}

void Reward::give(const std::string& mode) const {
    DataManager& data = *DataManager::instance;
    const int amount = std::max(this->amount, 0);   // a gift from afar may be wrong, but never takes anything
    if (const auto stock = good(type).stock)
        data.*stock += amount;
    else if (type == Type::PREMIUM_CURRENCY)
        data.UpdateReviveCount(amount, mode);
    else if (type == MYSTERY_BOX)
        data.numOfMysteryBoxCollected += amount;
    else if (type == Type::CAP)
        CharacterManager::instance->SetCharCollectedTokens(rider, amount);
    else
        data.adjustTotalCoins(amount, mode);
}

Price Reward::money() const {
    const bool hearts = type == Type::PREMIUM_CURRENCY;
    return {hearts || type == Type::COINS ? amount : 0, hearts ? Money::Tokens : Money::Coins};
}

bool Reward::isOver() const { return type == Type::CAP && CharacterManager::instance->IsCharacterUnlocked(rider); }

std::string Reward::picture() const {
    static constexpr const char* badges[] = {"token_police", "token_army", "token_navy", "token_airforce"};
    return type == Type::CAP ? badges[std::clamp(int(rider), 0, 3)] : goodOf(type).picture;
}

std::string Reward::title() const {
    return type == Type::CAP ? CharacterManager::GetCharacterName(rider) : Globals::GetText(goodOf(type).name);
}

std::string Reward::description() const {
    if (type != Type::CAP) return Globals::GetText(goodOf(type).description);
    const CharacterManager& riders = *CharacterManager::instance;
    if (riders.IsCharacterUnlocked(rider)) return Globals::GetText("CHARACTER UNLOCKED");
    const int missing = riders.GetCharacterData(rider).ReqCharToken - riders.CollectedTokens(rider);
    std::string text = Globals::GetText("Characters_To_Unlock", std::to_string(missing));
    if (const std::size_t name = text.find("{1}"); name != std::string::npos) text.replace(name, 3, title());
    return text;
}

int drawByWeight(const std::vector<int>& weights) {
    const auto bounded = [](int weight) { return std::clamp(weight, 0, 1'000'000); };   // files say what they like
    int sum = 0;
    for (const int weight : weights) sum += bounded(weight);
    int drawn = sum > 0 ? randomInt(0, sum) : 0;
    for (std::size_t i = 0; sum > 0 && i < weights.size(); ++i)
        if ((drawn -= bounded(weights[i])) < 0) return int(i);
    return 0;
}
