#pragma once

#include "engine.h"
#include "missions/Mission.h"

#include <array>

// The player works on three missions at a time, one of each difficulty.
class MissionManager : public Component {
public:
    STATIC(Ref<MissionManager>, instance);
    STATIC(bool, LoadMissionCompletePanel) = false;   // a set was finished: the run's end shows it

    std::array<Ref<Mission>, 3> activeMissions;   // none until there is a catalogue
    int maxLevel = 50;
    int currAdButton = 1;   // the mission that may be skipped for a video
    float scoreMultiplier = 1;
    bool bAnyMissionCompletedInThisRun = false;

    void onCreate() override { instance = this; }
    void onStart() override;

    bool DoesActiveMissionContainPowerUp(int) const { return false; }
    bool DoesActiveMissionsContainAnyPowerUp() const { return false; }
    bool IsLevelUp() const;   // three missions are done since the last one
    void collectStars();      // of completed missions, of each one once
    void MissionComplete(Mission& mission);
    void ResetExactlyGoals() {}   // before a run
    void gameOver();              // at the final end of one

private:
    void laneChanged();
};
