#pragma once

#include "engine.h"

enum class MissionDifficulty { Easy, Standard, Hard, None };

// A task for the player, such as 45 jumps. Its id decides what is counted.
struct Mission : Referable {
    FIELD(std::string, id);
    FIELD(std::string, missionName);
    FIELD(int, missionGoal) = -1;
    FIELD(std::string, missionDescription);
    FIELD(std::string, MissionDes_NonConcatinate);
    FIELD(int, numOfStars);
    FIELD(MissionDifficulty, difficulty) = MissionDifficulty::None;
    FIELD(std::string, missionConcatDes);
    FIELD(std::string, completeMissionDescription);
    FIELD(int, missionType);
    FIELD(int, skipCost);
    FIELD(std::string, iconBaseImage) = "Indian-patch";
    FIELD(std::string, iconImage);
    FIELD(int, CurrentProgress);

    bool IsCompleted() const { return settings().getText("MissioneId_" + id, "0") != "0"; }
    void MarkCompleteStatus(bool completed) {
        settings().set("MissioneId_" + id, completed ? "1" : "0");
        if (!completed) settings().set("MissionStars_" + id, 0);   // it will bring its stars anew
    }
    float Progress() const { return IsCompleted() ? 1 : float(CurrentProgress) / float(missionGoal); }
};
