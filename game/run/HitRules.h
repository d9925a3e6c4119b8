#pragma once

#include "world/ObstacleObject.h"

// How the hero has touched an obstacle.
struct Contact {
    ObstacleObject::ObstacleType type = ObstacleObject::ObstacleType::MUST_AVOID;
    bool water = false;
    Vector3 obstacle{0, 0, 0}, hero{0, 0, 0};   // where they are
    bool insideX = false, insideZ = false;      // he is within the obstacle's hard middle
    bool jumping = false;
    float strafeTarget = 0;          // the x that he moves to
    bool soonAfterAnother = false;   // still staggering from the last hit
    bool pushed = false;             // and was pushed aside already
};

struct HitLimits {
    float sideways;   // less than this beside an obstacle's middle is head-on
    float height;     // a jump that is higher than this only scrapes
};

enum class HitKind { Crash, Stumble, Splash };

struct Verdict {
    HitKind kind = HitKind::Crash;
    int push = 0;            // lanes that it throws him aside: -1, 0 or 1
    bool staggers = false;   // what hits him in the next moment is a crash
};

// What a touch does to a hero whom nothing protects.
Verdict judge(const Contact& contact, const HitLimits& limits);
