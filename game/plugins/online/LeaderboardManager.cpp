#include "plugins/online/LeaderboardManager.h"

#include "core/letters.h"
#include "phone/SocialNetwork.h"
#include "picture/picture.h"
#include "plugins/core/CryptoUtil.h"
#include "plugins/core/Deployment.h"
#include "plugins/core/ProjectManager.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/online/Answer.h"
#include "plugins/online/QxImageUtil.h"

#include <algorithm>
#include <set>

namespace QxPlugins::Leaderboard {

namespace {

using Players = LeaderboardManager::Players;
using Boards = LeaderboardManager::Boards;

constexpr double patience = 20;   // seconds

Transfer::Request question(const char* path, const Value::Record& json) {
    return post(ProjectManager::GetInstance().leaderboardUrl + path, json, patience);
}

std::string keyOf(auto value) { return inSmallLetters(std::string(nameOf(value))); }   // "weekly"

Players readPlayers(const Value& list) {
    Players players;
    if (const auto* people = list.as<Value::List>())
        for (const Value& one : *people) {
            const auto text = [](const Value& record, const char* name) {
                return Util::GetStringFromJson(record, name, "");
            };
            const Value* details = one.find("userDetail");
            players.push_back({.id = text(one, "id"), .rank = text(one, "rank"), .score = text(one, "point")});
            if (!details) continue;
            players.back().name = text(*details, "name"), players.back().countryCode = text(*details, "countryCode");
        }
    return players;
}

Boards readBoards(const std::string& reply, LeaderBoardCategory category) {
    Boards boards;
    const auto record = QxJsonHelper::Deserialize<Value>(reply, "leaderboard");
    const Value* periods = record ? record->find(keyOf(category)) : nullptr;
    if (!periods) QxPluginsLogs::Log("The server has no such board: " + reply);
    for (const auto type : {LeaderBoardType::DAILY, LeaderBoardType::WEEKLY, LeaderBoardType::LIFETIME}) {
        const Value* list = periods ? periods->find(keyOf(type)) : nullptr;
        if (Players players = list ? readPlayers(*list) : Players(); !players.empty())
            boards[type] = std::move(players);
    }
    return boards;
}

// Whoever asks stands on the board in any case, if need be in the place of the last.
void sort(Players& players, const LeaderboardPlayerDetail& asking) {
    std::ranges::stable_sort(players, std::greater(), &LeaderboardPlayerDetail::GetScore);
    if (std::ranges::find(players, asking.id, &LeaderboardPlayerDetail::id) == players.end()) players.back() = asking;
}

std::string friendIds(const std::string& reply) {
    const auto record = QxJsonHelper::Deserialize<Value>(reply, "friends");
    const Value* data = record ? record->find("data") : nullptr;
    std::set<std::string> ids;
    if (const auto* people = data ? data->as<Value::List>() : nullptr)
        for (const Value& one : *people) ids.insert(Util::GetStringFromJson(one, "id", ""));
    std::string list;
    for (const std::string& id : ids) list += (list.empty() ? "" : ",") + id;
    return list;
}

Task postScore(Value::Record score, std::function<void(bool)> callback) {
    Transfer::Request request = question("submitScoreQx", score);
    request.body = CryptoUtil::EncryptData(request.body).value_or("");
    Answer answer("PostScore", request, {}, saysOk);
    const bool taken = co_await answer;
    if (callback) callback(taken);
}

}   // namespace

std::string LeaderboardPlayerDetail::profileImageUrl() const {
    const std::string network = deployment("socialGraph");
    return network.empty() ? "" : network + "/" + Transfer::escaped(id) + "/picture?type=square";
}

picture::Image LeaderboardPlayerDetail::GetProfileImage() const {
    return QxImageUtil::GetImageFromUrl(profileImageUrl());
}

void LeaderboardManager::PostScore(const std::string& playerId, int score, const std::string& userName,
                                   const std::string& facebookId, const std::string& countryCode,
                                   std::function<void(bool)> callback) {
    QxPluginHost::hostComponent->startTask(
        postScore({{"id", playerId},
                   {"gameId", ProjectManager::GameId()},
                   {"point", std::to_string(score)},
                   {"facebookId", facebookId},
                   {"countryCode", countryCode},
                   {"count", 0},
                   {"lbCategory", 0},
                   {"userDetail", Value::Record{{"name", userName}, {"pic", ""}, {"lan", "en"}}}},
                  std::move(callback)));
}

void LeaderboardManager::GetLeaderboardFromServer(const std::string& userName, const std::string& userScore,
                                                  LeaderboardRequestData request, OnBoards callback) {
    const LeaderboardPlayerDetail player = {
        .id = request.id, .score = userScore, .name = userName, .countryCode = request.countryCode};
    QxPluginHost::hostComponent->startTask(fetch(std::move(request), player, std::move(callback)));
}

void LeaderboardManager::GetFriendsLeaderboardDataFromFacebook(const std::string& userName,
                                                               const std::string& userScore,
                                                               LeaderboardRequestData request, OnBoards callback) {
    SocialNetwork::get("/me/friends", [=](const SocialNetwork::Result& friends) mutable {
        request.friendList = friendIds(friends.text);
        GetLeaderboardFromServer(userName, userScore, std::move(request), std::move(callback));
    });
}

Task LeaderboardManager::fetch(LeaderboardRequestData request, LeaderboardPlayerDetail player, OnBoards callback) {
    Value::List types;
    for (const LeaderBoardType type : request.lbType) types.push_back(int(type));
    Answer answer("Leaderboard",
                  question("getLeaderboard", {{"id", request.id},
                                              {"gameId", ProjectManager::GameId()},
                                              {"friendList", request.friendList},
                                              {"point", player.score},
                                              {"facebookId", request.facebookId},
                                              {"countryCode", request.countryCode},
                                              {"count", request.count},
                                              {"lbCategory", int(request.lbCategory)},
                                              {"lbType", types}}),
                  {},
                  [category = request.lbCategory](const std::string& reply) { return readBoards(reply, category); });
    Boards boards = co_await answer;
    std::vector<std::string> pictures;
    for (auto& [type, players] : boards) {
        sort(players, player);
        for (const LeaderboardPlayerDetail& one : players)
            if (const std::string url = one.profileImageUrl(); !url.empty()) pictures.push_back(url);
    }
    if (request.lbCategory == LeaderBoardCategory::FRIENDS)
        co_await QxImageUtil::DownloadImagesFromUrl_Coroutine(pictures, nullptr);
    for (const auto& [type, players] : boards) leaderboardDataDict[request.lbCategory][type] = players;
    if (callback) callback(boards);
}

Players LeaderboardManager::GetLeaderboardFromCache(LeaderBoardCategory category, LeaderBoardType type) {
    return leaderboardDataDict[category][type];
}

void LeaderboardManager::AddCurrentPlayerDetails(const LeaderboardPlayerDetail& player, Players& list) {
    const auto known = std::ranges::find(list, player.name, &LeaderboardPlayerDetail::name);
    if (known == list.end())
        list.push_back(player);
    else
        known->score = player.score;
}

}   // namespace QxPlugins::Leaderboard
