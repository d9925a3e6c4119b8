#include "ui/Reward.h"

#include "base/DataManager.h"
#include "base/Globals.h"

#include <algorithm>
#include <numeric>

namespace {

struct Kind {
    Reward::Type type;
    const char *picture, *title, *description;
    void (DataManager::*stock)(int) = nullptr;
};

const Kind& rowOf(Reward::Type type) {
    using enum Reward::Type;
    static constexpr Kind kinds[] = {
        {COINS, "coins_stack", "Soft_Currency", "Reward_desc_coins"},
        {PREMIUM_CURRENCY, "shop_revive", "Hard_Currency", "Reward_desc_tokens"},
        {CAP, "", "", ""},
        {HEADSTART, "shop_headstart", "Booster_2", "Reward_desc_headstart", &DataManager::UpdateHeadStartCount},
        {MEGAHEADSTART, "shop_megaheadstart", "Booster_3", "Reward_desc_megaheadstart",
         &DataManager::UpdateMegaHeadStartCount},
        {SCORE_BOOSTER, "shop_Scorebooster", "Booster_4", "Reward_desc_scorebooster",
         &DataManager::UpdateScoreBoosterCount},
        {SHIELD, "shop_shield", "Power_up_3", "Reward_desc_bodyarmor", &DataManager::UpdateShieldCount},
        {SPEEDBOOST, "shop_speedboost", "Power_up_4", "Reward_desc_powerboots", &DataManager::UpdateSpeedBoostCount},
        {COIN_MAGNET, "shop_coinmagnet", "Power_up_1", "Reward_desc_coinmagnet", &DataManager::UpdateMagnetCount},
        {COIN_DOUBLER, "shop_double coin", "Power_up_2", "Reward_desc_doublecoin",
         &DataManager::UpdateCoinDoublerCount},
    };
    const auto found = std::ranges::find(kinds, type, &Kind::type);
    return found == std::end(kinds) ? kinds[0] : *found;
}

}   // namespace

void Reward::give(const std::string& mode) const {
    DataManager& data = *DataManager::instance;
    const Kind& kind = rowOf(type);
    if (kind.stock)
        (data.*kind.stock)(amount);
    else if (type == Type::PREMIUM_CURRENCY)
        data.UpdateReviveCount(amount, mode);
    else if (type == Type::CAP)
        CharacterManager::instance->SetCharCollectedTokens(rider, amount);
    else
        data.adjustTotalCoins(amount, mode);
}

Price Reward::money() const {
    const bool hearts = type == Type::PREMIUM_CURRENCY;
    return {hearts || type == Type::COINS ? amount : 0, hearts ? Money::Tokens : Money::Coins};
}

std::string Reward::picture() const {
    static constexpr const char* badges[] = {"token_police", "token_army", "token_navy", "token_airforce"};
    return type == Type::CAP ? badges[std::clamp(int(rider), 0, 3)] : rowOf(type).picture;
}

std::string Reward::title() const {
    return type == Type::CAP ? CharacterManager::GetCharacterName(rider) : Globals::GetText(rowOf(type).title);
}

std::string Reward::description() const {
    if (type != Type::CAP) return Globals::GetText(rowOf(type).description);
    const CharacterManager& riders = *CharacterManager::instance;
    const int missing = std::max(riders.GetCharacterData(rider).ReqCharToken - riders.CollectedTokens(rider), 0);
    std::string text = Globals::GetText("Characters_To_Unlock", std::to_string(missing));
    if (const std::size_t name = text.find("{1}"); name != std::string::npos) text.replace(name, 3, title());
    return text;
}

int drawByWeight(const std::vector<int>& weights) {
    const int sum = std::accumulate(weights.begin(), weights.end(), 0);
    int drawn = sum > 0 ? randomInt(0, sum) : 0;
    for (std::size_t i = 0; sum > 0 && i < weights.size(); ++i)
        if ((drawn -= weights[i]) < 0) return int(i);
    return 0;
}
