#pragma once

#include "engine.h"

struct PlatformGroupNodeData;

// Lays all pieces of a node in a row, for the bot.
class BakeSpawner : public Component {
public:
    FIELD(float, platformLength) = 55.076f;
    FIELD(Ref<Object>, sceneHolder);
    FIELD(Ref<Object>, platformHolder);

    void SpawnNode(const PlatformGroupNodeData& node);
    void Clear();
};
