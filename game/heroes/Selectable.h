#pragma once

#include "base/PowerUpTypes.h"
#include "ui/Purchase.h"

// The tabs of the garage.
enum class SelectableType { characters, bikes, hoverBoard, headStart, megaHeadStart };

// A rider, a bicycle, a board or a rocket, as its card shows it.
struct Selectable {
    std::string name, description;
    std::string picture;               // a sprite
    std::vector<std::string> models;   // what stands above the cards; all ride on the bones of the first
    bool owned = false, inUse = false, comingSoon = false;
    std::int64_t lentFor = 0;                   // seconds; 0: it isn't lent
    std::string videos;                         // "1/2" seen of those that lend it; empty: no video lends it
    std::string trial;                          // how long videos lend it, in words
    Price price;                                // while it isn't owned
    int badges = 0, badgesNeeded = 0;           // found on the road; enough of them bring a rider, too
    PowerUpTypes brings = PowerUpTypes::None;   // comes more often on the road
    int level = 0, levels = 0;                  // how far it can be upgraded; 0: not at all
    Price nextLevel;
    float duration = 0, nextDuration = 0;   // in seconds, at its level and at the next

    bool usable() const { return owned || lentFor > 0; }
};

int countOf(SelectableType type);
int inUse(SelectableType type);
Selectable selectable(SelectableType type, int index);

void choose(SelectableType type, int index);     // one that is owned or lent
void watchFor(SelectableType type, int index);   // the next video towards having it lent
bool unlock(SelectableType type, int index);     // pays; false: nothing has changed
bool upgrade(SelectableType type, int index);
