#include "rewards/DailyChallenge.h"

#include "ads/AdMonetizationVariables.h"
#include "base/DataManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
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

Saved<bool> claimed() { return Saved<bool>{"DailyChallenge_Claimed"}; }
DataManager& data() { return *DataManager::instance; }

bool isWord(const std::string& word) {
    return !word.empty() && word.size() <= 11 && std::ranges::all_of(word, [](char c) { return c >= 'A' && c <= 'Z'; });
}

int dayOfMonth(std::int64_t utc) {
    const std::time_t time = utc / 1000 + localOffsetMinutes() * 60;
    return std::gmtime(&time)->tm_mday;
}

TimerAPIDATA localDay() {
    const std::int64_t offset = localOffsetMinutes() * 60000ll, now = deviceMilliseconds() + offset;
    return {int(now / day), now / day * day - offset, day - now % day};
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
    const Json json = Json::parse(text, nullptr, false);
    if (!json.is_object() || json.value("status", Json()) != "ok" || !json.contains("timerData")) return {};
    const Json& timer = json["timerData"];
    if (!timer.is_object()) return {};
    const TimerAPIDATA reply{int(number(timer, "timeId")), number(timer, "startDateTime"),
                             std::clamp<std::int64_t>(number(timer, "timeRemaining"), 0, 7 * day)};
    return reply.timeId > 0 ? std::optional(reply) : std::nullopt;
}

}   // namespace

void DailyChallenge::onStart() { AccessTimerAPI(); }

// A new day begins while nobody rides.
void DailyChallenge::onFrame() {
    if (timeRemaining() == 0 && !GameManager::instance->gameActive) AccessTimerAPI();
}

std::int64_t DailyChallenge::timeRemaining() const {
    return std::max<std::int64_t>(TimerAPIDATA_Obj.timeRemaining - (deviceMilliseconds() - arrived), 0);
}

void DailyChallenge::AccessTimerAPI() {
    const std::string server = deployment("dailyTimerServer");
    if (server.empty()) return arrive(localDay());
    arrived = deviceMilliseconds();
    TimerAPIDATA_Obj.timeRemaining = retry;   // until it answers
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
    arrived = deviceMilliseconds();
    LocalPushNotification::Instance()->ScheduleLocalNoti_Message(
        "Your gift is waiting. Grab your free coins immediately!", "Data for Developer", 1003, reply.timeRemaining);
    RequestDailyChallengeWord();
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

std::string DailyChallenge::NextDayWord() const {
    const int today = dayOfMonth(TimerAPIDATA_Obj.startDateTime);
    return wordOf(today == 31 ? 0 : today + 1);
}

// Found yesterday: the row of days goes on. Anything else begins it anew.
void DailyChallenge::RequestDailyChallengeWord() {
    const int id = TimerAPIDATA_Obj.timeId, before = data().GetActiveTimerId();
    if (id == before) return;
    const bool goesOn = before != 0 && id == before + 1 && data().YesterDayFinished;
    data().SetTotalDaysForDailyChallenge(goesOn ? data().GetTotalDaysForDailyChallenge() + 1 : 0);
    const bool counted = MissionManager::instance->isOneOf("ChallengeRow");
    if (before == 0 || (!goesOn && counted)) data().SetContinuousDayForDailChallenge(0);
    claimed() = false;
    data().YesterDayFinished = false;
    data().dailyLetters = "";
    data().SetActiveDailyChallengeWord_En(wordOf(dayOfMonth(TimerAPIDATA_Obj.startDateTime)));
    data().SetActiveTimerId(id);
}

int DailyChallenge::today(int days) { return std::clamp(days, 0, 4); }

bool DailyChallenge::isRewardDue() const { return data().YesterDayFinished && !claimed(); }

void DailyChallenge::ShowReward() {
    const int days = data().GetTotalDaysForDailyChallenge(), slot = today(days);
    const std::string number = std::to_string(days + 1);
    claimed() = true;
    if (slot >= 1 && slot <= 3) {
        const Reward coins{Reward::Type::COINS, slot * 500};
        coins.give("MysteryBox");
        data().Save();
        QxAnalyticsManager::SendEvent_RevoruMarvek("Daily_Challenges", "Coins", Flow::Source, coins.amount,
                                                   Money::Coins, data().GetTotalCoins(), {number});
        return RewardPopup::instance->show(coins, "MysteryBox", AdMonetizationVariables::DAILY_CHALLENGE_REWARD_DOUBLE,
                                           [] { GUIManager::instance->showGUI(GUIState::EndGame); });
    }
    const int boxes = slot == 0 ? 1 : 3;   // they are opened right away
    data().SetNumOfMysteryBoxCollected(data().GetNumOfMysteryBoxCollected() + boxes);
    data().Save();
    Globals::Toast(boxes == 1 ? "Cong_1Mystery_box" : "Cong_3Mystery_boxes");
    QxAnalyticsManager::SendEvent_RevoruMarvek("Daily_Challenges", boxes == 1 ? "SafeBox" : "ThreeSafeBoxes", {number});
    for (int box = 0; box < boxes; ++box)
        FirebaseAnalyticsManager::SendAnalyticsEvent_Gift_Box_Collected("DailyChallengeReward");
    GUIManager::instance->showGUI(GUIState::EndGame);
}
