#pragma once

#include "engine.h"
#include "widgets/widgets.h"

// Lies over all screens for a moment when another one comes: the second half of a double tap, a key pressed twice, or a
// swipe that came too late, was meant for what has just gone.
class TooEarly : public Component {
public:
    static void guard();                // something has opened or closed; not on the road, where each touch counts
    static void guard(float seconds);   // by itself, and he may still press for what was there
    static bool catches();              // for who takes touches wherever they are

    void onCreate() override;
    MESSAGE(OnClick)() {}   // the back key ends here, too

private:
    STATIC(Ref<TooEarly>, instance);
    Task catchPresses();
    void catchAll(bool on);
    double end = 0;
};
