#pragma once

#include "engine.h"

using namespace engine;

// Lets a figure fall as long as one can see, and give way when it lands. The rules bring it down faster than that.
class Weight : public Component {
public:
    FIELD(std::vector<Ref<Object>>, parts);   // what is seen of it
    FIELD(float, pull) = 30;                  // metres a second, each second
    FIELD(float, lift) = 20;                  // the fastest that it rises, in metres a second

    void onEnable() override { reset(); }
    void onLateFrame() override;

    void reset() { shown = before = object->position().y, speed = 0; }
    void drop() { speed = 15; }   // at once
    void transitionHeight(float amount) { shown -= amount, before -= amount; }
    bool isDown() const { return shown - object->position().y < 0.2f; }   // one sees it where the rules have it

private:
    void land();

    float shown = 0;    // the height at which one sees it
    float before = 0;   // where it was, by the rules
    float speed = 0;    // of its fall
};
