#pragma once

#include "run/PowerUpTypes.h"

enum class CharacterType { NONE = -1, POLICE, ARMY, NAVY, AIRFORCE, MAX };
enum class BikeType { NONE = -1, Bike1, Bike2, Bike3, Bike4, Bike5, Bike6, MAX };

// Which riders and bikes there are, which the player owns, and which he has chosen.
class CharacterManager : public Component {
public:
    STATIC(Ref<CharacterManager>, instance);

    FIELD(std::vector<Ref<Object>>, characters);   // templates, by CharacterType

    void onCreate() override { instance = this; }

    CharacterType CurrentSelChar();
    void setCurrentSelChar(CharacterType character);
    BikeType CurrentSelBike();
    void setCurrentSelBike(BikeType bike);
    Ref<Object> GetSelectedCharacter();
};
