#include "missions/MissionSkip.h"

#include "ads/AdMonetizationVariables.h"
#include "base/DataManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "missions/MissionManager.h"
#include "missions/MissionScreens.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "run/GameManager.h"
#include "ui/Purchase.h"
#include "ui/VideoOffer.h"

namespace {

Mission& missionIn(int slot) { return MissionManager::instance->activeMissions().at(std::size_t(slot)); }

void report(int slot, const Mission& mission, int price) {
    const DataManager& data = *DataManager::instance;
    QxAnalyticsManager::SendEvent_RevoruMarvek("Mission_Skip", std::to_string(data.GetProgressionLevel() + 1),
                                               Flow::Sink, price, Money::Coins, data.GetTotalCoins(), {mission.id});
    FirebaseAnalyticsManager::SendAnalyticsEvent_MissionSkip(slot,
                                                             GameManager::instance->gamePaused ? "pause" : "missions");
}

void skip(Mission& mission) {
    ++DataManager::instance->TotalSkippedMission;
    MissionManager::instance->MissionComplete(mission);
}

}   // namespace

bool MissionSkip::isForVideo(int slot) {
    const int offered = MissionManager::instance->currAdButton == 1 ? 1 : 2;
    return slot == offered && hasVideo(AdMonetizationVariables::MISSION_SKIP);
}

void MissionSkip::buy(int slot) {
    Mission& mission = missionIn(slot);
    const int cost = MissionScreens::instance->GetSkipCost();
    if (!mission.IsCompleted() && ::buy({cost}, "Mission", [&] { skip(mission); })) report(slot, mission, cost);
}

// When the video is over, the mission may be, too.
void MissionSkip::watchVideo(int slot) {
    offerVideo(AdMonetizationVariables::MISSION_SKIP, [slot, id = missionIn(slot).id](bool earned) {
        Mission& mission = missionIn(slot);
        if (!earned || mission.id != id || mission.IsCompleted()) return;
        skip(mission);
        report(slot, mission, 0);
    });
}
