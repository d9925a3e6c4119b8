#pragma once

#include "base/FBUserData.h"
#include "widgets/widgets.h"

using namespace engine;

// The challenge of the week: who rides in it, and who has won before.
class WeeklyChallengeTabEventListener : public Component {
public:
    FIELD(Ref<ScrollView>, list);
    FIELD(Ref<Object>, PlayersTab);   // their lights
    FIELD(Ref<Object>, WinnersTab);
    FIELD(Ref<Object>, playerRow);   // templates
    FIELD(Ref<Object>, winnerRow);
    FIELD(float, offset) = 144;   // from one row to the next
    FIELD(Ref<Object>, loading);
    FIELD(Ref<Label>, instead);   // of an empty list

    void onEnable() override;
    void onDisable() override { clear(); }
    MESSAGE(SetPlayersTab)() { select(false); }
    MESSAGE(SetWinnersTab)() { select(true); }

private:
    void select(bool winners);
    Task load();
    void show();
    void addRow(const FBUserData& one);
    void clear();

    bool winners_ = false;
};
