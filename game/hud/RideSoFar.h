#pragma once

#include "engine.h"

using namespace engine;

// What the ride has brought until now, on a pause screen without missions.
class RideSoFar : public Component {
public:
    FIELD(Ref<Object>, best);    // rows that look like missions: the way to the best score,
    FIELD(Ref<Object>, rival);   // to the next one to overtake,
    FIELD(Ref<Object>, coins);   // and what was picked up

    void onEnable() override;
};
