// What things cost by the numbers that the game gives them. -1: there is nothing left to pay.
#pragma once

#include "run/PowerUpTypes.h"

struct StaticData {
    static int getCharacterCost(int character);
    static int getPowerUpCost(PowerUpTypes type);   // of the next level
};
