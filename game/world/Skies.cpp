#include "world/Skies.h"

#include "base/DataManager.h"
#include "run/CameraController.h"
#include "run/GameManager.h"
#include "stage/camera.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/SceneObject.h"

#include <algorithm>
#include <cmath>

COMPONENT(Skies);

static void approach(Place& from, const Place& to, float share) {
    using Sky = SkyColours;
    for (Vector3 Sky::*part :
         {&Sky::sun, &Sky::skylight, &Sky::groundlight, &Sky::zenith, &Sky::middle, &Sky::horizon, &Sky::far})
        from.*part = lerp(from.*part, to.*part, share);
    from.lamps = lerp(from.lamps, to.lamps, share);
    from.hazeStart = lerp(from.hazeStart, to.hazeStart, share);
    from.hazeReach = lerp(from.hazeReach, to.hazeReach, share);
}

void Skies::onCreate() {
    instance = this;
    const Daylight& usual = *get<Daylight>();
    menu.sun = usual.sun, menu.skylight = usual.skylight, menu.groundlight = usual.groundlight;
    menu.zenith = usual.zenith, menu.middle = usual.middle, menu.horizon = usual.horizon;
    here = menu;
}

// A newcomer begins by day, others from dawn to evening: the menu is never followed by night.
void Skies::onStart() {
    const int dawn = std::max(int(hours.size()) - 1, 0) * placesInAnHour;
    if (!DataManager::instance->getTutorialState()) placesSeen = effectsRandom().range(dawn, dawn + 3 * placesInAnHour);
}

void Skies::onLateFrame() {
    if (const auto& galaxy = CameraController::instance->galaxy; galaxy && galaxy->isActive())
        return;   // it has its own
    if (GameManager::instance->gamePaused) return;
    const bool rides = GameManager::instance->shouldPlayerRun;
    if (!rides && !leavesMenu) {
        sinceMenu = 0;
        return show(aim = now = menu);
    }
    if (rides) leavesMenu = false;
    sinceMenu += frameTime();

    const Ref<SceneObject> town = InfiniteObjectGenerator::instance->townAt(lead);
    const bool cut = place.empty() && sinceMenu > 2;   // a new ride begins where nobody has seen the old light
    if (town && !town->place.empty() && town->place != place) arriveAt(town->place);
    const float share = cut ? 1 : 1 - std::exp(-frameTime() / fadeTime);
    approach(aim, here, share), approach(now, aim, share);
    show(now);
}

void Skies::arriveAt(const std::string& next) {
    place = next;
    const auto found = std::ranges::find(places, next, &Place::name);
    if (found == places.end() || hours.empty()) return;
    const Hour& hour = hours[std::size_t(placesSeen++ / placesInAnHour) % hours.size()];
    here = *found;
    here.sun = here.sun * hour.sun, here.skylight = here.skylight * hour.skylight;
    here.groundlight = here.groundlight * hour.groundlight, here.far = here.far * hour.far;
    here.lamps = std::max(here.lamps, hour.lamps);
    for (Vector3 SkyColours::*part : {&SkyColours::zenith, &SkyColours::middle, &SkyColours::horizon})
        here.*part = lerp(here.*part, hour.*part, hour.share);
}

void Skies::show(const Place& light) {
    Daylight& daylight = *get<Daylight>();
    daylight.sun = light.sun, daylight.skylight = light.skylight, daylight.groundlight = light.groundlight;
    daylight.zenith = light.zenith, daylight.middle = light.middle, daylight.horizon = light.horizon;
    daylight.hazeStart = light.hazeStart, daylight.hazeReach = light.hazeReach, daylight.lamps = light.lamps;
    for (const auto& model : painted) {
        Color& tint = model->material.color;
        tint.r = light.far.x, tint.g = light.far.y, tint.b = light.far.z;
    }
}
