#pragma once

#include "engine.h"
#include "stage/emitter.h"

// The end of a fight, as the run sees it.
class BossFight : public Component {
public:
    STATIC(Ref<BossFight>, instance);

    FIELD(Ref<Emitter>, BossFightHitEffect);
    FIELD(Ref<Object>, coinRain);

    void onCreate() override { instance = this; }

    void PlayPanjaFightSequence();   // the boss's bar is full
    void TriggerBossFightHit();
    void RainCoins();   // the road lies full of them

private:
    void AddBossFightReward();
};
