// The chosen rider, wherever a screen shows him.
#pragma once

#include "widgets/widgets.h"

using namespace engine;

// Beside a ModelView: he stands there as he rides, in his clothes. A finger turns him.
class RiderView : public Component {
public:
    FIELD(bool, chosen) = true;   // false: the screen says who is shown

    void onEnable() override;
    void onDisable() override;
    void onFrame() override;
    void face(float degrees);                            // as ModelView::turn
    void play(const std::string& clip, float seconds);   // then he rests again
    MESSAGE(OnDrag)(Vector2 way);

private:
    void show();
    std::string resting;
    TaskRef back;
    float front = 0, untouched = 0;
};

// Beside a Sprite: his face.
class RiderFace : public Component {
public:
    FIELD(std::string, mood);   // "_dizzy_large", and the like
    void onEnable() override;
    void onDisable() override;

private:
    void show();
};
