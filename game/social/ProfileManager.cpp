#include "social/ProfileManager.h"

#include "base/DataManager.h"
#include "missions/LevelUpManager.h"
#include "ui/GUIManager.h"

COMPONENT(ProfileManager);

namespace {

struct Statistics {
    const char* row;
    int (*value)(const DataManager& data);
};

constexpr Statistics statistics[] = {
    {"BestScore", [](const DataManager& data) { return data.getHighScore(); }},
    {"CoinsOfARide", [](const DataManager& data) { return data.GetTotalCoinsForMission(); }},
    {"Earned", [](const DataManager& data) { return data.GetTotalEarnedCoins(); }},
    {"Spent", [](const DataManager& data) { return data.GetTotalSpentCoins(); }},
    {"Rides", [](const DataManager& data) { return data.getPlayCount(); }},
    {"Minutes", [](const DataManager& data) { return data.GetTotalTimePlayerSurvived() / 60; }},
    {"Distance", [](const DataManager& data) { return data.GetRunOnlyDistance(); }},
    {"Laps",
     [](const DataManager& data) {
         return data.GetRunOnlyDistance() / std::max(GUIManager::instance->distanceforlap, 1);
     }},
    {"Missions", [](const DataManager& data) { return data.GetTotalMissionsCompleted(); }},
};

}   // namespace

void ProfileManager::onEnable() {
    const DataManager& data = *DataManager::instance;
    currentLevel->text = std::to_string(data.GetProgressionLevel() + 1);
    updateStarsGrid(LevelUpManager::instance->GetNumberOfStarsRequiredforCurrenLevel(), data.GetStarCount());
    for (const auto& [row, value] : statistics)
        rows->child(row)->child("Number")->get<Label>()->text = std::to_string(value(data));
    scrollView->reset();
}

// Six and more take two rows.
void ProfileManager::updateStarsGrid(int levelStars, int earnedStars) {
    const auto& stars = currentStarGrid->object->children();
    for (int i = 0; i < int(stars.size()); ++i) {
        const Ref<Object> star = stars[std::size_t(i)];
        star->setActive(i < levelStars);
        star->get<Sprite>()->sprite = i < earnedStars ? "star" : "star_empty";
    }
    currentStarGrid->columns = levelStars < 6 ? 5 : (levelStars + 1) / 2;
    currentStarGrid->reposition();
}
