#pragma once

#include "engine.h"
#include "stage/clip_player.h"

class CameraController;
class SceneObject;
enum class SoundEffects;

// What the timeline can start: a figure's clip.
struct NarrativeAnimation {
    FIELD(Ref<ClipPlayer>, figure);
    FIELD(std::string, clip);
    FIELD(float, fade);
};

// A set, who stands in it, and what its timeline may call by number.
struct NarrativeProfile {
    FIELD(Ref<Object>, profileRoot);
    FIELD(Ref<Object>, player);     // the rider's figure
    FIELD(Ref<Object>, opponent);   // the enemy's
    FIELD(Ref<Object>, bed);        // where the neighbour sleeps
    FIELD(Ref<Object>, cameraParent);
    FIELD(std::vector<NarrativeAnimation>, additionalAnimations);
    FIELD(std::vector<SoundEffects>, sfx);
};

// Stands behind the menu, and leads from there to the ride without a cut. The clip "Exit" is its timeline: it moves
// figures and camera, and calls the steps below. At the last one everything is where a ride begins.
class NarrativeManager : public Component {
public:
    STATIC(Ref<NarrativeManager>, instance);

    FIELD(Ref<CameraController>, mainCamera);
    FIELD(NarrativeProfile, profile);
    FIELD(float, view) = 50;   // degrees, while the menu waits
    FIELD(float, hurry) = 9;   // so much faster it all goes after a touch

    void onCreate() override;
    void onFrame() override;

    void InitializeNarrative();   // behind the menu, also after a change of rider or bicycle
    void PlayNarrativeExit();     // ends with a ride
    bool isShown() const { return profile.profileRoot->isActive(); }
    NarrativeProfile& GetActiveProfile() { return profile; }

    MESSAGE(PlayAdditionalAnimation)(int i);
    MESSAGE(PlaySFX)(int i);
    MESSAGE(PlayRideMusic)();
    MESSAGE(WidenView)();
    MESSAGE(WakeNeighbour)();
    MESSAGE(ReachRoad)();
    MESSAGE(SwitchToActiveAI)();
    MESSAGE(NarrativeEnded)();

private:
    void hideTown() const;
    void standOn(float floor) const;   // his shadow falls there
    void setPace(float pace) const;

    Ref<ClipPlayer> timeline;
    float rideView = 0, rideClearance = 0;
    bool leaves = false, widens = false;
};
