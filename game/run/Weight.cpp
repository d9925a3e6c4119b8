#include "run/Weight.h"

#include "run/PlayerController.h"

#include <utility>

COMPONENT(Weight);

void Weight::onLateFrame() {
    const float height = object->position().y, fall = (std::exchange(before, height) - height) / frameTime();
    if (PlayerController::instance->dronesActive) reset();   // he flies as the rules say
    speed = shown > height ? speed + pull * frameTime() : 0;
    shown =
        shown > height ? std::max(height, shown - speed * frameTime()) : std::min(height, shown + lift * frameTime());
    if (shown == height && speed > 0) fall > 0 ? void(speed = fall) : land();
    for (const auto& part : parts) part->setLocalPosition({0, shown - height, 0});
}

void Weight::land() {
    constexpr float hard = 5;   // metres a second
    if (speed > hard)
        for (const auto& part : parts) punchScale(part, {0.12f, -0.24f, 0.12f}, 0.3f);
    speed = 0;
}
