#include "missions/AchievementManager.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "core/letters.h"
#include "core/xml.h"
#include "heroes/CharacterManager.h"
#include "social/GPGSManager.h"

#include <algorithm>

COMPONENT(AchievementManager);

namespace {

using Data = DataManager;

// What is compared with the goal.
struct Counter {
    const char* id;
    int (*read)(const Data& data);
};

template<char id> int upgradeLevel(const Data& data) { return data.GetUpgradeLevel({id}); }
int level(const Data& data) { return data.GetProgressionLevel() + 1; }
int riders(const Data&) {
    return CharacterManager::instance ? CharacterManager::instance->GetUnlockedCharacterCount() : 0;
}
int bikes(const Data&) { return CharacterManager::instance ? CharacterManager::instance->GetUnlockedBikeCount() : 0; }

constexpr Counter counters[] = {
    {"Complete_Tutorial", [](const Data& data) { return int(!data.tutorial); }},
    {"Upgrade_All_Magnet", upgradeLevel<'1'>},
    {"Upgrade_All_DoubleCoin", upgradeLevel<'2'>},
    {"Upgrade_All_Shield", upgradeLevel<'3'>},
    {"Upgrade_All_SpeedBoost", upgradeLevel<'4'>},
    {"Collect_Coins_10000", [](const Data& data) { return data.GetTotalCoins(); }},
    {"Collect_Coins_50000", [](const Data& data) { return data.GetTotalCoins(); }},
    {"Spend_Coins_50000", [](const Data& data) { return data.GetTotalSpentCoins(); }},
    {"Run_10000", [](const Data& data) { return data.GetTotalDistanceCovered(); }},
    {"Run_100000", [](const Data& data) { return data.GetTotalDistanceCovered(); }},
    {"Use_25_Hearts", [](const Data&) { return settings().getInt("ReviveUsed"); }},
    {"Buy_100_Boxes", [](const Data& data) { return data.GetBoughtMysteryBoxCount(); }},
    {"Words_5_Days", [](const Data& data) { return data.GetTotalDaysForDailyChallenge() + data.YesterDayFinished; }},
    {"All_Riders", riders},
    {"All_Bikes", bikes},
    {"Bronze_Medal", level},
    {"Silver_Medal", level},
    {"Gold_Medal", level},
    {"Platinum_Medal", level},
};

}   // namespace

bool Achievement::IsCompleted() const { return SavedMark{"AchievementId_" + id}; }
void Achievement::MarkCompleteStatus(bool completed) const { SavedMark{"AchievementId_" + id} = completed; }

void AchievementManager::onCreate() {
    instance = this;
    ReadXML();
}

void AchievementManager::ReadXML() {
    const std::string file = Globals::Catalogue("GD_Achievements");
    pugi::xml_document document;
    parseXml(readFile(file), file, document);
    achievements.clear();
    for (const auto& row : elementsNamed(document, "Achievement")) {
        if (achievements.size() == TOTAL_ACHIEVEMENTS) return;
        achievements.push_back({innerText(row.child("UniqueId")), inCapitals(innerText(row.child("Name"))),
                                innerText(row.child("Description")), innerText(row.child("Icon")),
                                row.child("Goal").text().as_int()});
    }
}

void AchievementManager::CheckAchievementsComplete() {
    for (const Counter& counter : counters) {
        const Achievement* achievement = GetAchievement(counter.id);
        if (achievement && counter.read(*DataManager::instance) >= achievement->achievementGoal)
            AchievementComplete(counter.id);
    }
}

void AchievementManager::AchievementComplete(const std::string& achId) {
    const Achievement* achievement = GetAchievement(achId);
    if (!achievement || achievement->IsCompleted()) return;
    achievement->MarkCompleteStatus(true);
    GPGSManager::UnlockAchievement(achId);
    onAchievementComplete(*achievement);
}

const Achievement* AchievementManager::GetAchievement(const std::string& id) const {
    const auto found = std::ranges::find(achievements, id, &Achievement::id);
    return found == achievements.end() ? nullptr : &*found;
}
