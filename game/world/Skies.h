#pragma once

#include "engine.h"
#include "stage/model.h"

// With the names that Daylight has for them.
struct SkyColours {
    FIELD(std::string, name);
    FIELD(Vector3, sun);
    FIELD(Vector3, skylight);
    FIELD(Vector3, groundlight);
    FIELD(Vector3, zenith);
    FIELD(Vector3, middle);
    FIELD(Vector3, horizon);
    FIELD(Vector3, far) = {1, 1, 1};   // tints what is painted with its own light: hills, balloons
    FIELD(float, lamps);
};

struct Place : SkyColours {
    FIELD(float, hazeStart) = 40;
    FIELD(float, hazeReach) = 95;
};

// Tints all places: its light multiplies theirs, its sky covers a share of theirs.
struct Hour : SkyColours {
    FIELD(float, share);
};

// Each part of the town has a light of its own, and it grows late while he rides.
class Skies : public Component {
public:
    STATIC(Ref<Skies>, instance);

    FIELD(std::vector<Place>, places);   // by SceneObject::place
    FIELD(std::vector<Hour>, hours);     // they take turns: day, evening, night, dawn
    FIELD(int, placesInAnHour) = 4;
    FIELD(float, lead) = 25;         // metres before the hero, where a new place begins to shine
    FIELD(float, fadeTime) = 0.8f;   // seconds; the new light has come after three times as long
    FIELD(std::vector<Ref<Model>>, painted);

    void onCreate() override;
    void onStart() override;
    void onLateFrame() override;
    void setOff() { leavesMenu = true; }   // the street comes into view
    void reset() { place.clear(); }        // before a new run; the day goes on

private:
    void arriveAt(const std::string& next);
    void show(const Place& light);

    Place menu, here, aim, now;   // `now` follows `aim`, and that the light here: soft at both ends
    std::string place;            // none: no ride has begun
    int placesSeen = 0;
    float sinceMenu = 0;   // seconds
    bool leavesMenu = false;
};
