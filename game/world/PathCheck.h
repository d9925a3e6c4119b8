#pragma once

#include "world/LaneBody.h"
#include "world/ObstacleObject.h"

// What a figure in the lanes sees of the road ahead.
class PathCheck : public Component {
public:
    FIELD(float, castDistance) = 7;   // metres that it looks ahead
    FIELD(float, castWidth) = 0.3f;   // half the room that it needs

    struct Sight {
        Ref<ObstacleObject> obstacle;   // none: the lane is free as far as it looks
        float distance = 0;
    };

    void onCreate() override;

    // Both as if it stood in that lane.
    Sight nextObstacle(SlotPosition lane) const;
    Sight nextWall(SlotPosition lane) const;   // that has to be gone around

    bool isOpenBeside(bool right, float ahead) const;   // the next lane, from its heels to so many metres ahead

private:
    Sight look(SlotPosition lane, bool onlyWalls) const;

    Ref<LaneBody> body;
    LayerMask mask = 0;
};
