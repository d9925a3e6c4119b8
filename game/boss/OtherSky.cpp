#include "boss/OtherSky.h"

COMPONENT(OtherSky);

void OtherSky::exchange() {
    if (!Daylight::instance) return;   // the scene ends
    Daylight& daylight = *Daylight::instance;
    std::swap(daylight.sun, sun);
    std::swap(daylight.skylight, skylight);
    std::swap(daylight.groundlight, groundlight);
    std::swap(daylight.zenith, zenith);
    std::swap(daylight.middle, middle);
    std::swap(daylight.horizon, horizon);
    if (backdrop) std::swap(backdrop->material.color, tint);
}
