#pragma once

#include "world/InfiniteObject.h"
#include "world/LevelDesign.h"

enum class PlatformSlope { None, Up, Down };

// A piece of road with everything that lies on it. It begins at its own place and runs ahead from there.
class PlatformObject : public InfiniteObject {
public:
    FIELD(Vector3, overrideSize);   // z: its length; y: how much higher its far end lies
    FIELD(Vector3, centerOffset);   // of a crossing's middle
    FIELD(PlatformSlope, slope) = PlatformSlope::None;
    FIELD(bool, leftTurn);
    FIELD(bool, rightTurn);
    FIELD(std::vector<Vector3>, controlPoints);   // of a bend: three for each of its curves
    FIELD(std::vector<float>, curveIndexDistanceMap);
    FIELD(float, curveLength);

    const PlatformData* platformData = nullptr;         // what is laid on it; belongs to the level
    std::vector<Vector3> spawnablePositionsAvailable;   // places for single items that are still free
    Event<> onPlatformDeactivation;                     // heard by everything that lies on it

    void onCreate() override;
    void deactivate() override;
    void ClearAllCollidables() { onPlatformDeactivation(); }
};

Hit roadBelow(Vector3 place);   // also a roof on which one can ride
bool isFree(Vector3 place);     // nothing stands or lies in the way there
