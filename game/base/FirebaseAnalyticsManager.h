// The events that the game reports to its analytics service, with what was going on at that moment.
#pragma once

#include "base/PowerUpTypes.h"
#include "plugins/core/Value.h"

enum class A_LegalStage { EULA, Disclaimer, TermsConditions, PrivacyPolicy };
enum class A_TutorialStage { None, Jump, Skid, Left, Right, Skip };
enum class A_HomeTap {
    None,
    Me,
    Home,
    Play,
    Shop,
    Settings,
    DailyChallenge,
    Missions,
    Leaderboard,
    Spin_Wheel,
    GPGS,
    WatchVideo,
    MoreGames,
    Gift_Box
};
enum class A_ShopStages { Store, Boosters, Upgrades };
enum class A_BossFightStatus { Success, Failed };

struct FirebaseAnalyticsManager {
    using Text = const std::string&;
    static void SendAnalyticEvent(Text EventName, const Value::Record& parameters = {});
    static void SetUserProperty(Text propertyName, Text value);   // goes with all that follow

    // The first start
    static void SendAnalyticEvent_UserConsent_Accept();
    static void SendAnalyticEvent_User_Age(float age, bool isMinor);
    static void SendAnalyticEvent_LegalStage(A_LegalStage stage);
    static void SendAnalyticEvent_FTUE(A_TutorialStage stage);
    static void SendAnalyticEvent_tutorial_begin();
    static void SendAnalyticEvent_tutorial_complete();

    // Menus
    static void SendAnalyticEvent_HomeTap(A_HomeTap tap);
    static void SendAnalyticEvent_ShopStage(A_ShopStages stage);
    static void SendAnalyticEvent_unlock_achievement(Text achievementId);
    static void SendAnalyticsEvent_select_content(Text contentType, Text itemId);
    static void SendAnalyticsEvent_LevelUp();
    static void SendAnalyticsEvent_MissionSkip(int index, Text accessedPanel);
    static void SendAnalyticsEvent_DailyChallenge();
    static void SendAnalyticsEvent_PowerupUpgrade(Text itemName, int level, Text status);

    // A run
    static void SendAnalyticsEvent_Run_Start();
    static void SendAnalyticsEvent_Run_Pause();
    static void SendAnalyticsEvent_Run_Complete();
    static void SendAnalyticsEvent_Boss_Fight_Start();
    static void SendAnalyticsEvent_Boss_Fight_End(A_BossFightStatus status);

    // Rewards and offers
    static void SendAnalyticsEvent_Spinwheel(Text reward, Text rewardAction);
    static void SendAnalyticsEvent_MB_Open();
    static void SendAnalyticsEvent_FreePowerUp(Text tapButton, Text reward);
    static void SendAnalyticsEvent_Watch_Ad(Text adType, Text placementName);
    static void SendAnalyticsEvent_Gift_Box_Open(Text source, Text rewardType, int rewardCount);
    static void SendAnalyticsEvent_Gift_Box_Collected(Text source);
    static void SendAnalyticEvent_PromotionalPopup_Displayed(Text popupid, int displayCount);
    static void SendAnalyticEvent_PromotionalPopup_Closed(Text popupid);
    static void SendAnalyticEvent_PromotionalPopup_Rewarded(Value::Record parameters);   // what was given
    static void SendAnalyticEvent_Welcome_Back(Text hourStep, int guaranteedRwdClaimed, int multipliedRwdClaimed);

    // Balances
    static void SendAnalyticsEvent_Earn_Virtual_Currency(Text currencyType, int amount);
    static void SendAnalyticsEvent_Spend_Virtual_Currency(Text currencyType, int amount);

    static std::string GetFtueStageName(A_TutorialStage stage);
    static std::string GetRewardName(PowerUpDataManager::eRewardType type);
};
