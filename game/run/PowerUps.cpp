#include "run/PowerUps.h"

#include <algorithm>

// Saved games and data files know them by number, also that there is none.
static_assert(int(PowerUpTypes::None) == 17, "a new power-up stands behind None");

const PowerUp& powerUp(PowerUpTypes type) {
    using enum PowerUpTypes;
    static constexpr PowerUp all[] = {
        {.type = DoubleCoin, .ring = "shop_double coin", .sound = SoundEffects::DoubleNan, .upgrade = 1, .effect = 0},
        {.type = CoinMagnet, .ring = "shop_coinmagnet", .upgrade = 0, .effect = 1},
        {.type = Invincibility,
         .ring = "shop_shield",
         .sound = SoundEffects::Shield,
         .upgrade = 2,
         .effect = 2,
         .protects = true},
        {.type = SpeedIncrease,
         .ring = "shop_speedboost",
         .sound = SoundEffects::SpeedBoost,
         .upgrade = 3,
         .effect = 3,
         .protects = true,
         .rushes = true},
        {.type = HeadStart,
         .ring = "shop_headstart",
         .sound = SoundEffects::SpeedBoost,
         .effect = 4,
         .protects = true,
         .rushes = true},
        {.type = MegaHeadStart,
         .ring = "shop_megaheadstart",
         .sound = SoundEffects::SpeedBoost,
         .effect = 5,
         .protects = true,
         .rushes = true},
        {.type = Revive, .sound = SoundEffects::ReviveUsed, .effect = 6, .protects = true},
        {.type = MegaCoin, .effect = 7},
        {.type = JetPack, .ring = "Shop_Jepack", .upgrade = 4, .effect = 9, .flies = true},
        {.type = HoverBoard, .ring = "Hoverboard"},
        {.type = Matki, .flies = true},
        {.type = Sleigh, .ring = "Sledge", .upgrade = 4, .effect = 9, .flies = true},
    };
    static constexpr PowerUp none = {.type = None};
    const auto found = std::ranges::find(all, type, &PowerUp::type);
    return found == std::end(all) ? none : *found;
}
