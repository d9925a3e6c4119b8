#include "base/Goods.h"

#include <algorithm>

namespace {

using enum PowerUpTypes;
using Reward = Good::Reward;

constexpr Good coins = {.reward = Reward::COINS,
                        .picture = "coins_stack",
                        .name = "Soft_Currency",
                        .description = "Reward_desc_coins",
                        .reported = "Coin",
                        .product = "COINS"};

constexpr Good goods[] = {
    coins,
    {.reward = Reward::PREMIUM_CURRENCY,
     .powerUp = Revive,
     .picture = "shop_revive",
     .name = "Hard_Currency",
     .description = "Reward_desc_tokens",
     .reported = "Gem",
     .wish = "Use_",
     .wishedThing = "_Feathers"},
    {.reward = Reward::CAP, .powerUp = CharacterToken, .reported = "CharTokens"},
    {.powerUp = MysteryBox, .picture = "safe", .name = "UI_Reward_Box", .description = "UI_Reward_Box_About"},

    {.reward = Reward::SHIELD,
     .powerUp = Invincibility,
     .picture = "shop_shield",
     .name = "Power_up_3",
     .description = "Reward_desc_bodyarmor",
     .gift = "FREE SHIELD",
     .stock = &DataManager::shieldCount,
     .reported = "Shield",
     .product = "BODY ARMOUR",
     .wish = "Pick_",
     .wishedThing = "_Shield"},
    {.reward = Reward::SPEEDBOOST,
     .powerUp = SpeedIncrease,
     .picture = "shop_speedboost",
     .name = "Power_up_4",
     .description = "Reward_desc_powerboots",
     .gift = "FREE SPEEDBOOST",
     .stock = &DataManager::speedBoostCount,
     .reported = "SuperSpeed",
     .product = "POWER BOOTS",
     .wish = "Pick_",
     .wishedThing = "_SpeedB"},
    {.reward = Reward::COIN_MAGNET,
     .powerUp = CoinMagnet,
     .picture = "shop_coinmagnet",
     .name = "Power_up_1",
     .description = "Reward_desc_coinmagnet",
     .gift = "FREE MAGNET",
     .stock = &DataManager::magnetCount,
     .reported = "Magnet",
     .product = "COIN MAGNET",
     .wish = "Pick_",
     .wishedThing = "_Magnet"},
    {.reward = Reward::COIN_DOUBLER,
     .powerUp = DoubleCoin,
     .picture = "shop_double coin",
     .name = "Power_up_2",
     .description = "Reward_desc_doublecoin",
     .gift = "FREE COIN DOUBLER",
     .stock = &DataManager::coinDoublerCount,
     .reported = "DoubleCoin",
     .product = "DOUBLE COIN",
     .wish = "Pick_",
     .wishedThing = "_DCB"},

    {.reward = Reward::HEADSTART,
     .powerUp = HeadStart,
     .picture = "shop_headstart",
     .name = "Booster_2",
     .description = "Reward_desc_headstart",
     .stock = &DataManager::headStartCount,
     .reported = "Headstart",
     .product = "SPEED MODE"},
    {.reward = Reward::MEGAHEADSTART,
     .powerUp = MegaHeadStart,
     .picture = "shop_megaheadstart",
     .name = "Booster_3",
     .description = "Reward_desc_megaheadstart",
     .stock = &DataManager::megaHeadStartCount,
     .reported = "MegaHeadstart",
     .product = "SUPER SPEED MODE"},
    {.reward = Reward::SCORE_BOOSTER,
     .powerUp = ScoreBooster,
     .picture = "shop_Scorebooster",
     .name = "Booster_4",
     .description = "Reward_desc_scorebooster",
     .gift = "FREE SCORE BOOSTER",
     .stock = &DataManager::scoreBoosterCount,
     .reported = "ScoreBooster",
     .product = "SCORE BOOSTER"},
    {.powerUp = HoverBoard, .picture = "Hoverboard", .stock = &DataManager::hoverBoardCount, .product = "HOVER BOARD"},

    {.powerUp = JetPack, .picture = "Shop_Jepack", .name = "JETPACK", .wish = "Pick_", .wishedThing = "_Wings"},
    {.powerUp = Sleigh, .picture = "Sledge", .name = "SLEIGH", .wish = "Pick_", .wishedThing = "_Sleigh"},
    {.powerUp = MegaCoin, .wish = "Pick_", .wishedThing = "_Mcoin"},
};

}   // namespace

const Good& good(PowerUpTypes powerUp) {
    static constexpr Good nothing;
    const auto found = std::ranges::find(goods, powerUp, &Good::powerUp);
    return found == std::end(goods) || powerUp == None ? nothing : *found;
}

const Good& good(Reward reward) {
    const auto found = std::ranges::find(goods, reward, &Good::reward);
    return found == std::end(goods) || reward == Reward::NONE ? coins : *found;
}
