#include "missions/Mission.h"

#include "base/Saved.h"
#include "missions/MissionManager.h"

#include <algorithm>

bool Mission::IsCompleted() const { return SavedMark{"MissioneId_" + id}; }
bool Mission::GetMissionStatus() const { return SavedMark{"_Mission_" + id}; }
void Mission::MarkCompleteStatus(bool completed) { SavedMark{"MissioneId_" + id} = completed; }
void Mission::SetMissionStart(bool started) { SavedMark{"_Mission_" + id} = started; }

float Mission::Progress() const { return IsCompleted() ? 1 : float(CurrentProgress) / float(std::max(missionGoal, 1)); }

void Mission::UpdateConcatDes(int left) {
    const std::size_t number = missionConcatDes.find('#');
    if (number == std::string::npos || missionConcatDes.find('#', number + 1) != std::string::npos) return;
    const bool friendIsUnknown = left == -1 && id.find("FriendScore") != std::string::npos;
    if (friendIsUnknown) {
        completeMissionDescription = missionDescription;
        return;
    }
    const bool completed = IsCompleted();
    left = completed ? 0 : std::max(left, 0);
    if (left == 0 && !completed) MissionManager::instance->MissionComplete(*this);
    const std::string head = missionConcatDes.substr(0, number), tail = missionConcatDes.substr(number + 1);
    completeMissionDescription =
        missionDescription + head + std::to_string(left) + (left == 1 ? PluralToSingular(tail) : tail);
}

// The word before a "to" loses its last letter if there is an "s" in it.
std::string Mission::PluralToSingular(const std::string& data) {
    std::string text = data + ' ';   // now a blank follows each word
    for (std::size_t end = text.rfind(" to "); end != std::string::npos && end > 0; end = text.rfind(" to ", end - 1)) {
        const std::size_t word = text.rfind(' ', end - 1) + 1;
        if (text.find('s', word) < end) text.erase(end - 1, 1);
    }
    text.pop_back();
    return text;
}
