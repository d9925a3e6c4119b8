#include "run/PowerUps.h"

#include <algorithm>

// Saved games and data files know them by number, also that there is none.
static_assert(int(PowerUpTypes::None) == 17, "a new power-up stands behind None");

const PowerUp& powerUp(PowerUpTypes type) {
    using enum PowerUpTypes;
    static constexpr PowerUp all[] = {
        {.type = DoubleCoin, .ring = true, .sound = SoundEffects::DoubleNan, .upgrade = 1, .effect = 0},
        {.type = CoinMagnet, .ring = true, .upgrade = 0, .effect = 1},
        {.type = Invincibility,
         .ring = true,
         .sound = SoundEffects::Shield,
         .upgrade = 2,
         .effect = 2,
         .protects = true},
        {.type = SpeedIncrease,
         .ring = true,
         .sound = SoundEffects::SpeedBoost,
         .upgrade = 3,
         .effect = 3,
         .protects = true,
         .rushes = true},
        {.type = HeadStart,
         .ring = true,
         .sound = SoundEffects::SpeedBoost,
         .effect = 4,
         .protects = true,
         .rushes = true},
        {.type = MegaHeadStart,
         .ring = true,
         .sound = SoundEffects::SpeedBoost,
         .effect = 5,
         .protects = true,
         .rushes = true},
        {.type = Revive, .sound = SoundEffects::ReviveUsed, .effect = 6, .protects = true},
        {.type = MegaCoin, .effect = 7},
        {.type = JetPack, .ring = true, .upgrade = 4, .effect = 9, .flies = true},
        {.type = HoverBoard, .ring = true},
        {.type = Matki, .flies = true},
        {.type = Sleigh, .ring = true, .upgrade = 4, .effect = 9, .flies = true},
    };
    static constexpr PowerUp none = {.type = None};
    const auto found = std::ranges::find(all, type, &PowerUp::type);
    return found == std::end(all) ? none : *found;
}
