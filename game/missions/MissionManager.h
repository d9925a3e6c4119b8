#pragma once

#include "base/PowerUpTypes.h"
#include "missions/Mission.h"

#include <array>
#include <deque>

// The player works on a set of three missions, one of each difficulty. When all are complete the next set begins,
// and a level-up is due.
class MissionManager : public Component {
public:
    using MissionSet = std::array<Mission, 3>;
    static constexpr std::size_t TOTAL_MISSIONS = 240;   // a catalogue has no more

    STATIC(Ref<MissionManager>, instance);

    FIELD(int, maxLevel) = 76;   // two more than there are sets; more of them raise it

    std::vector<Mission> missions;   // the catalogue

    // Sets whose level-up wasn't collected yet, oldest first; the last is the one that the player works on.
    std::deque<MissionSet> MissionProgressionList = std::deque<MissionSet>(1);
    MissionSet& activeMissions() { return MissionProgressionList.back(); }
    std::array<bool, 3> MissionIngameStatus{};   // which of them are complete

    int currAdButton = 0;   // 1: a video skips the second mission, else the third
    float scoreMultiplier = 1;
    Event<const Mission&> onMissionComplete;

    void onCreate() override;
    void onStart() override;
    void onFrame() override;
    void Init();

    bool hasMissions() const;                      // until all sets are done
    bool isOneOf(const std::string& kind) const;   // a current one has this in its id
    void MissionComplete(Mission& mission);
    void ResetExactlyGoals();   // before a ride
    void gameOver();            // at the final end of one

    bool IsLevelUp() const;   // a set is finished, and its level-up not yet collected
    void finishOldestSet();   // its level-up is collected

    // What the screens say of the current missions
    void UpdateDescription();   // also completes what they would show as reached
    int GetActiveMissionGoal(int slot);
    int GetActiveMissionCurrentProgess(int slot);
    void languageChanged();

    // Whether the road should bring a power-up more often
    bool DoesActiveMissionContainPowerUp(PowerUpTypes type);
    bool DoesActiveMissionsContainAnyPowerUp();

private:
    void laneChanged();
    bool restore();
    void GetNextMissions();   // into the free places
    Mission GetMission(int slot, int set);
    void ActivateMission(Mission& mission);
    void checkForCompletedMissions();
    void LoadMissionStatus();
    void UpdateMissionProgressionList();
};
