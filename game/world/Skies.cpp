#include "world/Skies.h"

#include "run/CameraController.h"
#include "run/GameManager.h"
#include "stage/camera.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/SceneObject.h"

#include <algorithm>
#include <cmath>

COMPONENT(Skies);

void Skies::onCreate() {
    instance = this;
    const Daylight& usual = *get<Daylight>();
    menu.sun = usual.sun, menu.skylight = usual.skylight, menu.groundlight = usual.groundlight;
    menu.zenith = usual.zenith, menu.middle = usual.middle, menu.horizon = usual.horizon;
    here = menu;
}

void Skies::onLateFrame() {
    if (const auto& galaxy = CameraController::instance->galaxy; galaxy && galaxy->isActive())
        return;   // it has its own
    if (!GameManager::instance->shouldPlayerRun) return shine(menu, 1);
    const Ref<SceneObject> town = InfiniteObjectGenerator::instance->townAt(lead);
    const bool begins = place.empty();
    if (town && !town->place.empty() && town->place != place) arriveAt(town->place);
    shine(here, begins ? 1 : 1 - std::exp(-frameTime() / fadeTime));
}

void Skies::arriveAt(const std::string& next) {
    place = next;
    const auto found = std::ranges::find(places, next, &Place::name);
    if (found == places.end() || hours.empty()) return;
    const Hour& hour = hours[std::size_t(placesSeen++ / placesInAnHour) % hours.size()];
    here = *found;
    here.sun = here.sun * hour.sun, here.skylight = here.skylight * hour.skylight;
    here.groundlight = here.groundlight * hour.groundlight, here.far = here.far * hour.far;
    for (Vector3 SkyColours::*part : {&SkyColours::zenith, &SkyColours::middle, &SkyColours::horizon})
        here.*part = lerp(here.*part, hour.*part, hour.share);
}

void Skies::shine(const Place& goal, float share) {
    Daylight& daylight = *get<Daylight>();
    const auto near = [&](auto& value, const auto& wanted) { value = lerp(value, wanted, share); };
    near(daylight.sun, goal.sun), near(daylight.skylight, goal.skylight);
    near(daylight.groundlight, goal.groundlight);
    near(daylight.zenith, goal.zenith), near(daylight.middle, goal.middle), near(daylight.horizon, goal.horizon);
    near(daylight.hazeStart, goal.hazeStart), near(daylight.hazeReach, goal.hazeReach);
    for (const auto& model : painted) {
        Color& tint = model->material.color;
        near(tint.r, goal.far.x), near(tint.g, goal.far.y), near(tint.b, goal.far.z);
    }
}
