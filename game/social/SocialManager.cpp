#include "social/SocialManager.h"

#include "base/DataManager.h"
#include "heroes/CharacterManager.h"
#include "plugins/core/Deployment.h"
#include "plugins/core/QxJsonHelper.h"
#include "social/FacebookSDKManager.h"
#include "social/LeaderBoardManager.h"
#include "social/WWWRequest.h"

#include <algorithm>
#include <limits>

COMPONENT(SocialManager);

namespace {

constexpr double patience = 10;   // seconds

using Data = FacebookUserData;

constexpr std::pair<std::string_view, Data::List Data::*> lists[] = {{"Players", &Data::Players},
                                                                     {"LastWeeksWinner", &Data::LastWeeksWinner}};

std::string address(const char* page) { return deployment("challengeServer") + "/version101/" + page; }

// The signature covers the text to the letter.
WWWRequest::Form signedForm(Value::Record record) {
    const std::string data = QxJsonHelper::Serialize(Value(std::move(record)));
    return {{"data", data}, {"auth", DataManager::CreateSignature(data)}};
}

// What is of another kind than it should be counts as missing.
std::string textIn(const Value& entry, std::string_view key) {
    const Value* value = entry.find(key);
    return value && value->as<std::string>() ? value->text() : "";
}
std::optional<std::int64_t> numberIn(const Value& value) {
    return value.as<std::string>() || value.as<bool>() ? std::nullopt : value.toLong();
}
int scoreOf(std::int64_t points) { return int(std::clamp<std::int64_t>(points, 0, std::numeric_limits<int>::max())); }

// An entry without points is none.
std::optional<FBUserData> readEntry(const Value& entry) {
    const Value *points = entry.find("points"), *rank = entry.find("rank");
    const auto score = points ? numberIn(*points) : std::nullopt;
    if (!score) return {};
    const std::string begin = textIn(entry, "StartDate"), end = textIn(entry, "EndDate");
    return FBUserData{.name = plainName(textIn(entry, "name")),
                      .rank = rank ? rank->toInt().value_or(0) : 0,
                      .score = scoreOf(*score),
                      .sprite = SocialNetwork::drawnFace(textIn(entry, "name")),
                      .picUrl = textIn(entry, "picture"),
                      .week = begin.empty() ? "" : begin + " - " + end};
}

Data::List readList(const Value& value) {
    Data::List list;
    if (const auto* entries = value.as<Value::List>())
        for (const Value& one : *entries)
            if (const auto entry = readEntry(one); entry && list.size() < Data::most) list.push_back(*entry);
    return list;
}

}   // namespace

bool SocialManager::isThere() { return !deployment("challengeServer").empty() && FacebookSDKManager::IsThere(); }

void SocialManager::onCreate() {
    instance = this;
    FacebookSDKManager::OnLogout.add(this, &SocialManager::forget);
    if (const int id = settings().getInt(PlayerID.key)) PlayerID = std::to_string(id);   // older saves hold a number
}

void SocialManager::forget() { data = {}, PlayerID = "0"; }

Task SocialManager::GetWeeklyChallengeData() {
    isWeeklyChallengeParsingDone = false;
    data = {};
    Transfer reply(WWWRequest::request(
        address("WeeklyChallengeStats"),
        signedForm({{"id", PlayerID.get()}, {"accessToken", FacebookSDKManager::GetAccessToken()}, {"lang", "en"}}),
        patience));
    co_await reply;
    if (!reply.error.empty()) logNote("WWW Error: " + reply.error);
    const bool isRead = reply.error.empty() && ParseUserInfo(reply.body);
    markPlayer();
    for (Data::List* people : {&data.Players, &data.LastWeeksWinner})
        co_await LeaderBoardManager::instance->ProfilePic_Download(*people);
    isWeeklyChallengeParsingDone = isRead;
}

void SocialManager::UpdateWeeklyChallengePoints() {
    if (!isThere() || !FacebookSDKManager::IsSessionValid()) return;
    const std::string score = std::to_string(DataManager::instance->getScore(false)),
                      account = FacebookSDKManager::GetAccessToken();
    WWWRequest::POST(
        address("WCPointsUpdate"), signedForm({{"id", PlayerID.get()}, {"lang", "en"}, {"point", score}}),
        [account](const std::string& reply) {   // somebody else may have logged in meanwhile
            const bool isHis = FacebookSDKManager::IsSessionValid() && FacebookSDKManager::GetAccessToken() == account;
            if (instance && isHis) instance->ParseUserInfo(reply);
        },
        patience);
}

bool SocialManager::ParseUserInfo(const std::string& jsonString) {
    const auto reply = QxJsonHelper::Deserialize<Value>(jsonString, "weekly challenge");
    if (!reply || !reply->as<Value::Record>()) return false;
    accessData(*reply);
    return true;
}

void SocialManager::markPlayer() {
    for (FBUserData& one : data.Players) {
        one.isPlayer = one.name == data.UserName && one.score == scoreOf(data.Playerpoints);
        if (one.isPlayer) one.sprite = CharacterManager::instance->face();
    }
}

// The player's own members may stand at any depth, outside the lists.
void SocialManager::accessData(const Value& part) {
    const auto* record = part.as<Value::Record>();
    if (!record) return;
    for (const auto& [key, value] : *record) {
        const auto list = std::ranges::find(lists, key, &std::pair<std::string_view, Data::List Data::*>::first);
        const auto number = numberIn(value);
        if (list != std::end(lists))
            data.*list->second = readList(value);
        else if (key == "id" && number)
            PlayerID = std::to_string(*number);
        else if (key == "points" && number)
            readPoints(*number);
        else if (key == "name")
            data.UserName = plainName(value.text());
        else
            accessData(value);
    }
}

// He may have ridden on another phone.
void SocialManager::readPoints(std::int64_t points) {
    data.Playerpoints = points;
    if (std::in_range<int>(points) && points > DataManager::instance->getHighScore())
        DataManager::instance->setHighScore(int(points));
}
