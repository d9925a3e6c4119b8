#pragma once

#include "boss/AIBrain.h"

// The enemies that stand in the scene. One of them is in play, and that one is the run's.
class AIManager : public Component {
public:
    FIELD(std::vector<Ref<AIBrain>>, opponents);
    FIELD(int, _activeOpponent);

    Ref<AIBrain> GetActiveAI() const { return opponents.at(std::size_t(_activeOpponent)); }

    void onCreate() override;
};
