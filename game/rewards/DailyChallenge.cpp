#include "rewards/DailyChallenge.h"

#include "ads/AdMonetizationVariables.h"
#include "base/DataManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/SyncManager.h"
#include "core/json.h"
#include "missions/MissionManager.h"
#include "phone/DeviceClock.h"
#include "plugins/core/Deployment.h"
#include "plugins/core/PluginsManager.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "plugins/online/NetworkUtil.h"
#include "rewards/RewardPopup.h"
#include "run/GameManager.h"
#include "ui/GUIManager.h"
#include "ui/LocalPushNotification.h"

#include <algorithm>
#include <ctime>

COMPONENT(DailyChallenge);

namespace {

constexpr std::int64_t day = 86400000, retry = 60000;

struct DailyChallengeWordData {
    FIELD(std::vector<std::string>, words);
};

Saved<bool> claimed{"DailyChallenge_Claimed"};
DataManager& data() { return *DataManager::instance; }

bool isWord(const std::string& word) {
    return !word.empty() && word.size() <= 11 && std::ranges::all_of(word, [](char c) { return c >= 'A' && c <= 'Z'; });
}

int dayOfMonth(std::int64_t utc) {
    const std::time_t time = utc / 1000 + localOffsetMinutes() * 60;
    return std::gmtime(&time)->tm_mday;
}

// From midnight to midnight. West of where it began, a day lasts until its own midnight comes there, too.
TimerAPIDATA localDay() {
    const std::int64_t offset = localOffsetMinutes() * 60000ll, now = deviceMilliseconds() + offset;
    std::int64_t today = now / day;
    if (data().GetActiveTimerId() == today + 1) ++today;
    return {int(today), today * day - offset, (today + 1) * day - now};
}

void report(const Reward& reward, const std::string& days) {
    constexpr const char* event = "Daily_Challenges";
    if (reward.type == Reward::Type::COINS)
        return QxAnalyticsManager::SendEvent_RevoruMarvek(event, "Coins", Flow::Source, reward.amount, Money::Coins,
                                                          data().GetTotalCoins(), {days});
    QxAnalyticsManager::SendEvent_RevoruMarvek(event, reward.amount == 1 ? "SafeBox" : "ThreeSafeBoxes", {days});
    for (int box = 0; box < reward.amount; ++box)
        FirebaseAnalyticsManager::SendAnalyticsEvent_Gift_Box_Collected("DailyChallengeReward");
}

bool isOnTheRoad() {
    const GameManager& game = *GameManager::instance;
    return game.gameActive || game.gamePaused || GUIManager::instance->guiState == GUIState::InGame;
}

// Numbers may come as texts.
std::int64_t number(const Json& json, const char* name) {
    const auto found = json.find(name);
    if (found == json.end()) return 0;
    return found->is_string()   ? parseNumber<std::int64_t>(found->get<std::string>()).value_or(0)
           : found->is_number() ? found->get<std::int64_t>()
                                : 0;
}

std::optional<TimerAPIDATA> readReply(const std::string& text) {
    Json json;
    if (!parseJson(text, "the day's time", json) || !json.is_object() || json.value("status", Json()) != "ok" ||
        !json.contains("timerData"))
        return {};
    const Json& timer = json["timerData"];
    if (!timer.is_object()) return {};
    const TimerAPIDATA reply{int(number(timer, "timeId")), number(timer, "startDateTime"),
                             std::clamp<std::int64_t>(number(timer, "timeRemaining"), 0, 7 * day)};
    return reply.timeId > 0 ? std::optional(reply) : std::nullopt;
}

}   // namespace

void DailyChallenge::onFrame() {
    if (isOnTheRoad()) return;
    const bool isOver = timeRemaining() == 0 || localOffsetMinutes() != zone;
    if (isOver && deviceMilliseconds() - asked >= retry) AccessTimerAPI();
    const int today = TimerAPIDATA_Obj.timeId;
    if (today != 0 && today != data().GetActiveTimerId() && !isRewardDue()) RequestDailyChallengeWord();
}

std::int64_t DailyChallenge::timeRemaining() const {
    return std::max<std::int64_t>(TimerAPIDATA_Obj.timeRemaining - (deviceMilliseconds() - arrived), 0);
}

void DailyChallenge::AccessTimerAPI() {
    const std::string server = deployment("dailyTimerServer");
    if (server.empty()) return arrive(localDay());
    asked = deviceMilliseconds();
    const std::string address = server + "/vgamesapi/getTimerData?gameId=" + PluginsManager::GetGameId();
    restartTask(NetworkUtil::WebRequest(
        address, "", 10,
        [self = Ref<DailyChallenge>(this)](NetworkUtil::Body body, const ResponseHeader&) {
            const auto reply = body ? readReply(*body) : std::nullopt;
            if (self && reply) self->arrive(*reply);
        },
        HTTPMethod::GET, "DailyChallenge", "application/json"));
}

void DailyChallenge::arrive(const TimerAPIDATA& reply) {
    TimerAPIDATA_Obj = reply;
    arrived = deviceMilliseconds(), zone = localOffsetMinutes();
    LocalPushNotification::Instance()->ScheduleLocalNoti_Message(
        "Your gift is waiting. Grab your free coins immediately!", "Data for Developer", 1003, reply.timeRemaining);
}

std::string DailyChallenge::wordOf(int day) const {
    const char* file = "DailyChallengeWordData.txt";
    auto words = SyncManager::ReadDataFromPlugin<DailyChallengeWordData>(file).words;
    if (words.size() < 32) {
        DailyChallengeWordData shipped;
        fromJson(readFile(std::string(SyncManager::shippedFiles) + file), shipped, file);
        words = shipped.words;
    }
    return std::size_t(day) < words.size() && isWord(words[std::size_t(day)]) ? words[std::size_t(day)] : "JOY";
}

std::string DailyChallenge::NextDayWord() const { return wordOf(dayOfMonth(TimerAPIDATA_Obj.startDateTime + day)); }

// Found yesterday: the row of days goes on. Anything else begins it anew.
void DailyChallenge::RequestDailyChallengeWord() {
    const int id = TimerAPIDATA_Obj.timeId, before = data().GetActiveTimerId();
    const bool goesOn = before != 0 && id == before + 1 && data().YesterDayFinished;
    data().SetTotalDaysForDailyChallenge(goesOn ? data().GetTotalDaysForDailyChallenge() + 1 : 0);
    const bool counted = MissionManager::instance->isOneOf("ChallengeRow");
    if (before == 0 || (!goesOn && counted)) data().SetContinuousDayForDailChallenge(0);
    claimed = false;
    data().YesterDayFinished = false;
    data().dailyLetters = "";
    data().SetActiveDailyChallengeWord_En(wordOf(dayOfMonth(TimerAPIDATA_Obj.startDateTime)));
    data().SetActiveTimerId(id);
    onNewDay();
}

int DailyChallenge::today(int days) { return std::clamp(days, 0, 4); }

const DailyChallenge::Prize& DailyChallenge::prize(int days) {
    static const Prize prizes[] = {{{Reward::MYSTERY_BOX, 1}, "safe"},
                                   {{Reward::Type::COINS, 500}, "bag"},
                                   {{Reward::Type::COINS, 1000}, "bag"},
                                   {{Reward::Type::COINS, 1500}, "bag"},
                                   {{Reward::MYSTERY_BOX, 3}, "safeBox_silver"}};
    return prizes[today(days)];
}

bool DailyChallenge::isRewardDue() const { return data().YesterDayFinished && !claimed; }

void DailyChallenge::ShowReward(GUIState then) {
    const int days = data().GetTotalDaysForDailyChallenge();
    const Reward& reward = prize(days).reward;
    claimed = true;
    reward.give("MysteryBox");
    data().Save();
    report(reward, std::to_string(days + 1));
    RewardPopup::instance->show(reward, "MysteryBox", AdMonetizationVariables::DAILY_CHALLENGE_REWARD_DOUBLE,
                                [=] { GUIManager::instance->showGUI(then); });
}
