#pragma once

#include "missions/Mission.h"

#include <optional>

// What a mission counts. Missions of one family differ in their goals only; an id that no family knows counts nothing.
namespace missionFamily {

std::vector<std::string> ids();                            // of all missions that can be done
std::vector<std::string> idsIn(const std::string& text);   // "Jump_{20,45}_Left" stands for two

bool canBeDone(const Mission& mission);   // by anybody

void begin(const Mission& mission);    // its counter starts at 0
void resume(const Mission& mission);   // after a start of the game: what isn't saved starts anew
void end(const Mission& mission);      // complete: the next one starts at 0, too
void rideEnds();                       // some remember the best one

bool isReached(Mission& mission);   // takes note of its progress; some can't be reached outside a ride, or in one

// What the screens say of it.
struct Shown {
    int progress = 0, goal = 0;
    std::optional<int> left;   // none: its text has no number
};
Shown shown(const Mission& mission);

}   // namespace missionFamily
