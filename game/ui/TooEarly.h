#pragma once

#include "widgets/widgets.h"

using namespace engine;

// Lies over all screens for a moment when another one comes: the second half of a double tap, or a swipe that came too
// late, was meant for what has just gone.
class TooEarly : public Component {
public:
    static void guard(float seconds = 0.3f);

    void onCreate() override;

private:
    STATIC(Ref<TooEarly>, instance);
    Task catchTouches(float seconds);
};
