#include "missions/BadgePanel.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "missions/AchievementManager.h"

COMPONENT(BadgePanel);

bool BadgePanel::award(int level) {
    struct Medal {
        int level;
        const char* achievement;
        SavedMark DataManager::*given;
    };
    static constexpr Medal medals[] = {{25, "Bronze_Medal", &DataManager::bronzeBadge},
                                       {50, "Silver_Medal", &DataManager::silverBadge},
                                       {75, "Gold_Medal", &DataManager::goldBadge},
                                       {100, "Platinum_Medal", &DataManager::platinumBadge}};
    for (const Medal& medal : medals) {
        SavedMark& given = DataManager::instance->*medal.given;
        if (level < medal.level || given) continue;
        given = true;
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
