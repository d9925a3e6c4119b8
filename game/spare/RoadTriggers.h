// More places on the road that do something: world/Triggers.h has those that the town uses.
#pragma once

#include "engine.h"

struct JumpTrigger : Component {   // he jumps, if he may
    void onTriggerEnter(Collider& other) override;
};

struct ObstaclesClearTrigger : Component {   // takes away each thing that is laid in it
    void onTriggerEnter(Collider& other) override;
};

class TurnTrigger : public Component {   // the corner of a crossing
public:
    void onEnable() override { hasTurned = false; }
    void onTriggerEnter(Collider& other) override;
    void onTriggerExit(Collider& other) override;

private:
    bool hasTurned = false;
};
