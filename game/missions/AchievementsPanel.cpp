#include "missions/AchievementsPanel.h"

#include "missions/AchievementManager.h"

COMPONENT(AchievementsPanel);

void AchievementsPanel::onEnable() {
    AchievementManager::instance->CheckAchievementsComplete();   // also what he has reached a moment ago
    FillAchievementUIDetails();
    list->reset();
}

void AchievementsPanel::FillAchievementUIDetails() {
    const auto& achievements = AchievementManager::instance->achievements;
    for (std::size_t i = 0; i < achievements.size(); ++i) {
        const Achievement& achievement = achievements[i];
        const bool done = achievement.IsCompleted();
        if (i == achievementsGrid->children().size()) clone(row, achievementsGrid);
        const Ref<Object> line = achievementsGrid->child(i);
        line->setLocalPosition({0, -rowHeight * float(i), 0});
        line->get<Sprite>()->sprite = done ? "card_done" : "card";
        line->child("ICON")->get<Sprite>()->sprite = achievement.icon;
        line->child("Title")->get<Label>()->text = achievement.achievementName;
        line->child("Text")->get<Label>()->text = achievement.achievementDescription;
        line->child("Tick")->setActive(done);
    }
}
