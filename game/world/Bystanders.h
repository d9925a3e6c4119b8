// Those beside and on the road who notice the hero as he comes.
#pragma once

#include "engine.h"

// Comes to life once as he passes: a bird house, say.
class StaticObjectController : public Component {
public:
    FIELD(float, startMoveSquaredDistance);

    void onEnable() override { greeted = false; }
    void onFrame() override;

private:
    bool greeted = false;
};

// A henchman: casts his spell once when the hero is near, and laughs.
class GruntController : public Component {
public:
    enum class GruntType { Vesko, Orrin, ChineseBusinessMan, ArabSheikh };

    FIELD(GruntType, gruntType) = GruntType::Vesko;
    FIELD(float, startMoveSquaredDistance);

    void onEnable() override;
    void onFrame() override;
    void onDisable() override;

private:
    void onPauseGame(bool paused);
    void castSpell();

    bool attacked = false;
};
