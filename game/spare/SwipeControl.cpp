#include "spare/SwipeControl.h"

#include "app/run.h"
#include "widgets/widgets.h"

#include <cmath>

COMPONENT(SwipeControl);

void SwipeControl::onFrame() {
    if (Interface::current().focus) return;   // the player types
    for (const Finger& finger : fingers()) {
        if (finger.phase == TouchPhase::Began) {
            fingerStartTime = gameTime(), fingerStartPos = finger.position;
            isSwipe = mPress = true;
            object->send("OnPress", true);
        } else if (finger.phase == TouchPhase::Cancelled) {
            isSwipe = false;
        } else if (finger.phase == TouchPhase::Ended && isSwipe) {
            end(finger.position);
        }
    }
}

void SwipeControl::end(Vector2 position) {
    const Vector2 way = position - fingerStartPos;
    if (gameTime() - fingerStartTime >= maxSwipeTime || std::hypot(way.x, way.y) <= minSwipeDist ||
        std::abs(way.x) <= std::abs(way.y))
        return;
    object->send("OnPress", false);
    if (std::exchange(mPress, false)) object->send("OnClick");
}
