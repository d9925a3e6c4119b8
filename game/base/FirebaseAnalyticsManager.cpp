#include "base/FirebaseAnalyticsManager.h"

#include "base/Goods.h"
#include "heroes/CharacterManager.h"
#include "plugins/core/AndroidNativeManager.h"
#include "plugins/core/QxJsonHelper.h"
#include "run/GameManager.h"
#include "social/FacebookSDKManager.h"
#include "world/InfiniteObjectGenerator.h"

namespace {

using Parameters = Value::Record;

void send(const char* eventName, const Parameters& parameters = {}) {
    FirebaseAnalyticsManager::SendAnalyticEvent(eventName, parameters);
}

DataManager& data() { return *DataManager::instance; }
GameManager& game() { return *GameManager::instance; }
int level() { return data().GetProgressionLevel() + 1; }
float moved() { return InfiniteObjectGenerator::instance->CurrentMovingDistance; }

Parameters run(const Value& distance) {
    return {{"LevelNum", level()},
            {"RunNumber", int(data().RunNumber)},
            {"CharSelection", int(CharacterManager::instance->CurrentSelChar())},
            {"RunDistance", distance}};
}

template<class Type> int owned(Type end) {   // the first one always is
    int count = 1;
    for (int one = 1; one < int(end); ++one) count += settings().getInt(std::string(nameOf(Type(one))) + "_UNLOCK");
    return count;
}

Parameters balance(const std::string& currencyType, int amount) {
    return {{"LevelNum", level()},
            {"CurrencyType", currencyType},
            {"Amount", amount},
            {"LoggedIn", FacebookSDKManager::isValidLogin ? "True" : "False"}};
}

}   // namespace

using Analytics = FirebaseAnalyticsManager;

static void tellPhone(const char* method, Analytics::Text name, const std::string& content) {
    AndroidNativeManager::CallStatic("com.velmoragames.firebase.analytics.QxFirebaseAnalyticsManager", method,
                                     AndroidNativeManager::GetContextForAndroid(), name, content);
}

void Analytics::SendAnalyticEvent(Text EventName, const Value::Record& parameters) {
    if (EventName.empty())
        return QxPluginsLogs::Log(
            "QxFirebaseManager.LogFirebaseAnalyticEvent()->>eventName is null or empty, not sending to Firebase");
    tellPhone("logFirebaseEvent", EventName, QxJsonHelper::Serialize(Value(parameters)));
}
void Analytics::SetUserProperty(Text propertyName, Text value) { tellPhone("setUserProperty", propertyName, value); }

// The first start

void Analytics::SendAnalyticEvent_UserConsent_Accept() { send("UserConsent_Accept"); }
void Analytics::SendAnalyticEvent_User_Age(float age, bool isMinor) {
    send("User_Age", {{"Age", std::to_string(int(age))}, {"is_minor", isMinor ? "True" : "False"}});
}
void Analytics::SendAnalyticEvent_LegalStage(A_LegalStage stage) {
    send("Agreement", {{"AgreementTap", nameOf(stage)}});
}
void Analytics::SendAnalyticEvent_FTUE(A_TutorialStage stage) { send("FTUE", {{"FTUETap", GetFtueStageName(stage)}}); }
void Analytics::SendAnalyticEvent_tutorial_begin() { send("tutorial_begin"); }
void Analytics::SendAnalyticEvent_tutorial_complete() { send("tutorial_complete"); }

// Menus

void Analytics::SendAnalyticEvent_HomeTap(A_HomeTap tap) { send("Home", {{"HomeTap", nameOf(tap)}}); }
void Analytics::SendAnalyticEvent_ShopStage(A_ShopStages stage) { send("Shop", {{"ShopTap", nameOf(stage)}}); }
void Analytics::SendAnalyticEvent_unlock_achievement(Text achievementId) {
    send("unlock_achievement", {{"achievement_id", achievementId}});
}
void Analytics::SendAnalyticsEvent_select_content(Text contentType, Text itemId) {
    send("select_content", {{"content_type", contentType}, {"item_id", itemId}});
}
void Analytics::SendAnalyticsEvent_LevelUp() { send("level_Up", {{"level", level()}}); }
void Analytics::SendAnalyticsEvent_MissionSkip(int index, Text accessedPanel) {
    send("Mission_Skip", {{"LevelNum", level()},
                          {"MissionNum", index},
                          {"PanelAccess", accessedPanel},
                          {"RunNumber", int(data().RunNumber)}});
}
void Analytics::SendAnalyticsEvent_DailyChallenge() {
    send("DailyChallenge", {{"LevelNum", level()},
                            {"RunNumber", int(data().RunNumber)},
                            {"DayCount", "Day" + std::to_string(data().GetTotalDaysForDailyChallenge() + 1)}});
}
void Analytics::SendAnalyticsEvent_PowerupUpgrade(Text itemName, int upgradeLevel, Text status) {
    send("PowerupUpgrade", {{"LevelNum", level()},
                            {"RunNumber", int(data().RunNumber)},
                            {"ItemName", itemName},
                            {"Upgrade_Level", upgradeLevel},
                            {"Status", status}});
}

// A run

void Analytics::SendAnalyticsEvent_Run_Start() {
    Parameters parameters = run(moved());
    parameters.push_back({"RevivesUsed", game().ReviveUsedCount});
    send("Run_Start", parameters);
}
void Analytics::SendAnalyticsEvent_Run_Pause() {
    Parameters parameters = run(data().getScore(false));
    parameters.push_back({"RevivesUsed", game().ReviveUsedCount});
    send("Run_Pause", parameters);
}
void Analytics::SendAnalyticsEvent_Run_Complete() {
    Parameters parameters = run(data().getScore(false));
    parameters.push_back({"RevivesUsed", game().ReviveUsedCount});
    parameters.push_back({"LastObstacle", game().obstacleName.empty() ? Value() : game().obstacleName});
    parameters.push_back({"LetterCollected", data().GetDailyLettersCount()});
    parameters.push_back({"BossFightCount", game().bossFightCount});
    send("Run_Complete", parameters);
}
void Analytics::SendAnalyticsEvent_Boss_Fight_Start() {
    Parameters parameters = run(moved());
    parameters.push_back({"BossFightCount", game().bossFightCount});
    send("Boss_Fight_Start", parameters);
}
void Analytics::SendAnalyticsEvent_Boss_Fight_End(A_BossFightStatus status) {
    Parameters parameters = run(moved());
    parameters.push_back({"BossFightCount", game().bossFightCount});
    parameters.push_back({"BossFightDistance", moved() - game().bossFightEntryDistance});
    parameters.push_back({"BossFightStatus", int(status)});
    send("Boss_Fight_End", parameters);
}

// Rewards and offers

void Analytics::SendAnalyticsEvent_Spinwheel(Text reward, Text rewardAction) {
    send("Spinwheel", {{"LevelNum", level()}, {"SpinRewardType", reward}, {"SpinwheelRewardAction", rewardAction}});
}
void Analytics::SendAnalyticsEvent_MB_Open() {
    send("MB_Count", {{"MB_Count", std::to_string(int(data().MysteryBoxOpen))}});
}
void Analytics::SendAnalyticsEvent_FreePowerUp(Text tapButton, Text reward) {
    send("FreePowerUp", {{"UserTap", tapButton}, {"ItemName", reward}});
}
void Analytics::SendAnalyticsEvent_Watch_Ad(Text adType, Text placementName) {
    send("Watch_Ad", {{"LevelNum", level()},
                      {"AdType", adType},
                      {"PlacementName", placementName},
                      {"RunNumber", int(data().RunNumber)}});
}
void Analytics::SendAnalyticsEvent_Gift_Box_Open(Text source, Text rewardType, int rewardCount) {
    send("Gift_Box_Open", {{"LevelNum", level()},
                           {"RunNumber", int(data().RunNumber)},
                           {"AccessedPanel", source},
                           {"GBRewardType", rewardType},
                           {"GBRewardCount", rewardCount}});
}
void Analytics::SendAnalyticsEvent_Gift_Box_Collected(Text source) {
    send("Gift_Box_Collected", {{"LevelNum", level()}, {"RunNumber", int(data().RunNumber)}, {"GBSource", source}});
}
void Analytics::SendAnalyticEvent_PromotionalPopup_Displayed(Text popupid, int displayCount) {
    send("Popup_Displayed", {{"Popup_ID", popupid}, {"Display_count", displayCount}});
}
void Analytics::SendAnalyticEvent_PromotionalPopup_Closed(Text popupid) {
    send("Popup_Closed", {{"Popup_ID", popupid}});
}
void Analytics::SendAnalyticEvent_PromotionalPopup_Rewarded(Value::Record parameters) {
    parameters.push_back({"Player_level", level()});
    parameters.push_back({"Current_owned_characters", owned(CharacterType::MAX)});
    parameters.push_back({"Current_owned_bikes", owned(BikeType::MAX)});
    parameters.push_back({"Current_player_coins", data().GetTotalCoins()});
    parameters.push_back({"Current_player_tokens", data().GetReviveCount()});
    send("Popup_Rewarded", parameters);
}
void Analytics::SendAnalyticEvent_Welcome_Back(Text hourStep, int guaranteedRwdClaimed, int multipliedRwdClaimed) {
    send("Welcome_Back", {{"Hour_Step", hourStep},
                          {"Guaranteed_Reward_Claimed", guaranteedRwdClaimed},
                          {"Multiplied_Reward_Claimed", multipliedRwdClaimed}});
}

// Balances

void Analytics::SendAnalyticsEvent_Earn_Virtual_Currency(Text currencyType, int amount) {
    send("earn_virtual_currency", balance(currencyType, amount));
}
void Analytics::SendAnalyticsEvent_Spend_Virtual_Currency(Text currencyType, int amount) {
    send("spend_virtual_currency", balance(currencyType, amount));
}

std::string Analytics::GetFtueStageName(A_TutorialStage stage) {
    return stage == A_TutorialStage::None ? "" : std::to_string(int(stage)) + "_" + std::string(nameOf(stage));
}

std::string Analytics::GetRewardName(PowerUpDataManager::eRewardType type) {
    const Good& one = good(type);
    return one.reward == type ? one.reported : "";
}
