#include "spare/FPSCounter.h"

#include <cmath>

COMPONENT(FPSCounter);

Task FPSCounter::FPS() {
    while (true) {
        const std::int64_t frames = frameCount();
        const double begin = realTime();
        co_await seconds(frequency);
        if (const double passed = realTime() - begin; passed > 0)
            FramesPerSec = int(std::lround(double(frameCount() - frames) / passed));
    }
}
