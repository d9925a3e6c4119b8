#pragma once

#include "engine.h"

// A long-term goal. Once reached it stays so, whatever its counter does later.
struct Achievement {
    std::string id, achievementName, achievementDescription, icon;
    int achievementGoal = -1;

    bool IsCompleted() const;
    void MarkCompleteStatus(bool completed) const;
};

// MissionScreens asks now and then whether one is reached: who counts, spends or unlocks something needn't think of it.
class AchievementManager : public Component {
public:
    static constexpr std::size_t TOTAL_ACHIEVEMENTS = 19;

    STATIC(Ref<AchievementManager>, instance);

    std::vector<Achievement> achievements;   // in the order in which they are listed
    Event<const Achievement&> onAchievementComplete;

    void onCreate() override;
    void onEnable() override { CheckAchievementsComplete(); }   // before anybody listens: no news of old ones

    void ReadXML();   // in the player's language
    void CheckAchievementsComplete();
    void AchievementComplete(const std::string& achId);
    const Achievement* GetAchievement(const std::string& id) const;   // none for an unknown id
};
