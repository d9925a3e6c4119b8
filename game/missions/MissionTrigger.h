#pragma once

#include "engine.h"

enum class MissionTriggerType { SlideFromPipe, JumpOverMovingObstacle };

// Counts for the missions when the hero comes by.
struct MissionTrigger : Component {
    FIELD(MissionTriggerType, missionTriggerType);
    void onTriggerEnter(Collider& other) override;
};
