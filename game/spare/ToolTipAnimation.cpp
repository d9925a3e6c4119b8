#include "spare/ToolTipAnimation.h"

COMPONENT(ToolTipAnimation);

Task ToolTipAnimation::StartAnimation() {
    co_await seconds(time);
    object->setActive(false);
}
