#include "missions/BadgePanel.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "missions/AchievementManager.h"

COMPONENT(BadgePanel);

bool BadgePanel::award() {
    struct Medal {
        const char* achievement;
        SavedMark DataManager::*given;
    };
    static constexpr Medal medals[] = {{"Bronze_Medal", &DataManager::bronzeBadge},
                                       {"Silver_Medal", &DataManager::silverBadge},
                                       {"Gold_Medal", &DataManager::goldBadge},
                                       {"Platinum_Medal", &DataManager::platinumBadge}};
    DataManager& data = *DataManager::instance;
    for (const Medal& medal : medals) {
        const Achievement* achievement = AchievementManager::instance->GetAchievement(medal.achievement);
        if (!achievement || data.GetProgressionLevel() + 1 < achievement->achievementGoal || data.*medal.given)
            continue;
        data.*medal.given = true;
        awarded = medal.achievement;
        return true;
    }
    return false;
}

void BadgePanel::onEnable() {
    const Achievement* achievement = AchievementManager::instance->GetAchievement(awarded);
    if (!achievement) return;
    medal->sprite = achievement->icon;
    title->text = achievement->achievementName;
    text->text = Globals::GetText("Level_Small") + " " + std::to_string(achievement->achievementGoal) + "!";
}
