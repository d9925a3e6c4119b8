#pragma once

#include "engine.h"

struct PlatformData;

// Shows one layout with all that can lie on it: obstacles, coins, and a pickup at each place for one.
class PlatformConfigurator : public Component {
public:
    FIELD(Ref<Object>, platformHolder);   // what lies on the road belongs to it
    FIELD(Ref<Object>, sceneHolder);

    const PlatformData* platformData = nullptr;
    int sceneIndex = -1;   // the town beside it; -1: none

    void SpawnToShow();
    void ClearSpawn();
    static void ClearChilds(Object& parent);
};
