#pragma once

#include "engine.h"

// A quick swipe to the side, wherever on the screen, clicks its object.
class SwipeControl : public Component {
public:
    FIELD(float, minSwipeDist) = 50;   // dots
    FIELD(float, maxSwipeTime) = 0.5f;
    void onFrame() override;

private:
    double fingerStartTime = 0;
    Vector2 fingerStartPos;
    bool isSwipe = false, mPress = false;
    void end(Vector2 position);
};
