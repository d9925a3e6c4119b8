#pragma once

#include "engine.h"

// The hero's finishing move. His clip calls these, in this order.
class PanjaAttack : public Component {
public:
    FIELD(Ref<Object>, slashEffect);

    MESSAGE(StartAttack)();   // he storms ahead
    MESSAGE(ShowTrail)();     // and swings
    MESSAGE(PlayFinalAttackSFX)();
    MESSAGE(BossFightHitSFX)();
    MESSAGE(ExecuteAttack)();   // the blow
    MESSAGE(AttackEnd)();
};
