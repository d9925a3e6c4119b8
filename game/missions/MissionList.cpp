#include "missions/MissionList.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "missions/MissionFamilies.h"
#include "missions/MissionScreens.h"
#include "missions/MissionSkip.h"
#include "ui/PriceTag.h"
#include "ui/TooEarly.h"

#include <algorithm>

COMPONENT(MissionList);

std::string multiplierText(int level) { return "x" + std::to_string(std::clamp(level, 0, 30)); }

void MissionList::onEnable() {
    MissionManager::instance->onMissionComplete.add(this, &MissionList::onMissionComplete);
    show();
}

void MissionList::onDisable() {
    MissionManager::instance->onMissionComplete.remove(this, &MissionList::onMissionComplete);
}

// A video may get ready while he reads, or go: then a tap that was meant for it doesn't pay coins.
void MissionList::onFrame() {
    for (int slot = 0; slot < int(rows.size()); ++slot) {
        const Ref<Object> skip = rows[std::size_t(slot)]->child("Skip"),
                          video = rows[std::size_t(slot)]->child("Video");
        const bool was = video->isActive(), is = MissionSkip::isForVideo(slot);
        if (was == is || (!was && !skip->isActive())) continue;
        video->setActive(is), skip->setActive(!is);
        if (was) TooEarly::guard();
    }
}

void MissionList::show() {
    MissionManager& missions = *MissionManager::instance;
    missions.UpdateDescription();
    const auto& set = finished ? missions.MissionProgressionList.front() : missions.activeMissions();
    const bool any = missions.hasMissions() || (finished && missions.IsLevelUp());
    if (instead) instead->setActive(!any);
    if (promise) promise->setActive(any);
    for (int slot = 0; slot < int(rows.size()); ++slot) {
        rows[std::size_t(slot)]->setActive(any);
        if (any) showRow(slot, set[std::size_t(slot)]);
    }
    if (progress) showSet();
}

void MissionList::showRow(int slot, const Mission& mission) {
    const bool done = mission.IsCompleted(), skips = !done && maySkip, video = skips && MissionSkip::isForVideo(slot);
    const auto shown = missionFamily::shown(mission);
    const int goal = std::max(shown.goal, 1), reached = done ? goal : std::clamp(shown.progress, 0, goal);
    Object& row = *rows[std::size_t(slot)];
    row.get<Sprite>()->sprite = done ? "card_done" : "card";
    row.child("Icon")->get<Sprite>()->sprite = mission.iconImage;
    row.child("Text")->get<Label>()->text =
        countsDown && !done ? mission.completeMissionDescription : mission.MissionDes_NonConcatinate;
    row.child("Bar")->get<ProgressBar>()->value = float(reached) / float(goal);
    row.child("Bar/Filling")->get<Sprite>()->sprite = done ? "bar_go" : "bar_sun";
    row.child("Bar/Text")->get<Label>()->text = countsDown ? "" : std::to_string(reached) + "/" + std::to_string(goal);
    row.child("Done")->setActive(done);
    row.child("Video")->setActive(video);
    row.child("Skip")->setActive(skips && !video);
    if (skips) row.child("Skip")->get<PriceTag>()->show({MissionScreens::instance->GetSkipCost()});
}

void MissionList::showSet() {
    const int level = DataManager::instance->GetProgressionLevel();
    MultiplierSet->text =
        Globals::GetText("ScoreMultiplier") + " " + std::to_string(std::clamp(level + 1, 0, 30)) + "/30";
    multiplier->text = multiplierText(level + 1);
    nextMultiplier->text = multiplierText(level + 2);
    const bool rises = nextMultiplier->text != multiplier->text;
    nextMultiplier->object->setActive(rises);
    coins->setActive(!rises);
    progress->value = 0;   // as much as the rows' bars say together
    for (const auto& row : rows) progress->value += row->child("Bar")->get<ProgressBar>()->value / float(rows.size());
    for (std::size_t i = 0; i < badges.size(); ++i)
        badges[i]->sprite = progress->value >= badgeThresholds[i] ? "Indian-patch" : "patch_empty";
}

void MissionList::BuyMission(int slot) { MissionSkip::buy(slot); }
void MissionList::OnButton_AD(int slot) { MissionSkip::watchVideo(slot); }
