#pragma once

#include "engine.h"

enum class MissionDifficulty { Easy, Standard, Hard, None };

// A task for the player, such as 45 jumps. Its id decides what is counted: MissionFamilies.cpp.
struct Mission : Referable {
    FIELD(std::string, id);
    FIELD(std::string, missionName);
    FIELD(int, missionGoal) = -1;
    FIELD(std::string, missionDescription);
    FIELD(std::string, MissionDes_NonConcatinate);
    FIELD(int, numOfStars);
    FIELD(MissionDifficulty, difficulty) = MissionDifficulty::None;
    FIELD(std::string, missionConcatDes);   // ": # to go"
    FIELD(std::string, completeMissionDescription);
    FIELD(int, missionType);   // the set that it belongs to
    FIELD(int, skipCost);
    FIELD(std::string, iconBaseImage) = "Indian-patch";
    FIELD(std::string, iconImage);
    FIELD(int, CurrentProgress);

    bool IsCompleted() const;
    void MarkCompleteStatus(bool completed);
    bool GetMissionStatus() const;   // it has been given to the player
    void SetMissionStart(bool started);
    float Progress() const;           // 1: complete
    void UpdateConcatDes(int left);   // "Jump 12 times: 5 to go"; nothing left completes it
    static std::string PluralToSingular(const std::string& data);   // " coins to go" becomes " coin to go"
};
