#pragma once

#include "heroes/CharacterManager.h"

// A bike's model, with the effects that power-ups switch on.
class BikeDummy : public Component {
public:
    FIELD(BikeType, bikeType) = BikeType::Bike1;
    FIELD(std::vector<Ref<Object>>, drones);
    FIELD(std::vector<Ref<Object>>, speedBoosters);
    FIELD(std::vector<Ref<Object>>, headStartBoosters);
    FIELD(std::vector<Ref<Object>>, megaHeadStartBoosters);

    void ActivateDrones(bool on);
    void ActivateSpeedBoost(bool on);
    void ActivateHeadStart(bool on);
    void ActivateMegaHeadStart(bool on);
    void switchEffectsOff();
};
