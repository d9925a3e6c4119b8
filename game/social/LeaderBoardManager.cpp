#include "social/LeaderBoardManager.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "plugins/core/CryptoUtil.h"
#include "plugins/core/Deployment.h"
#include "plugins/core/QxJsonHelper.h"
#include "plugins/online/Answer.h"
#include "run/GameManager.h"
#include "social/FacePicture.h"
#include "social/FacebookSDKManager.h"
#include "stage/stage.h"
#include "startup/AgeGateManager.h"

COMPONENT(LeaderBoardManager);

namespace {

std::string playerId() { return AgeGateManager::IsMinor() ? "Me" : GameManager::instance->m_userID; }

Transfer::Request question(const char* path, Value::Record json) {
    json.insert(json.begin(), {{"id", playerId()}, {"gameId", deployment("leaderboardGameId")}});
    return post(deployment("leaderboardServer") + "/vgamesapi/" + path, json, LeaderBoardManager::instance->patience);
}

std::optional<Value> readReply(const std::string& text) { return QxJsonHelper::Deserialize<Value>(text, "board"); }

std::optional<Value> readFriendsReply(const std::string& text) { return saysOk(text) ? readReply(text) : std::nullopt; }

}   // namespace

void LeaderBoardManager::onCreate() {
    instance = this;
    FacebookSDKManager::OnLogout.add(this, &LeaderBoardManager::forgetPlayer);
}

bool LeaderBoardManager::isThere() { return !deployment("leaderboardServer").empty(); }

bool LeaderBoardManager::knowsPlayer() {
    return FacebookSDKManager::IsSessionValid() && FacebookSDKManager::isValidLogin;
}

void LeaderBoardManager::forgetPlayer() {
    stopAllTasks();
    fetchingFriendList = fetchingGlobalList = false;
    FacebookFriendDataList.clear(), globalUserDataList.clear(), weeklyUserDataList.clear();
    m_friendlist.clear();
    GameManager::instance->m_userID.clear(), GameManager::instance->m_username.clear();
    onFetched();
}

// --- Friends ---

void LeaderBoardManager::GetFacebookFriendsData() {
    if (!instance || !knowsPlayer()) return;
    raisePlayer();
    if (instance->fetchingFriendList) return;
    instance->fetchingFriendList = true;
    instance->startTask(instance->fetchFriends());
}

Task LeaderBoardManager::fetchFriends() {
    co_await askNetwork();
    if (isThere()) co_await askServer();
    fetchingFriendList = false;
    onFetched();
}

// Who his friends are. The network may keep silent for ever.
Task LeaderBoardManager::askNetwork() {
    const auto answer = std::make_shared<std::optional<FacebookSDKManager::Result>>();
    FacebookSDKManager::GraphAPI("/me/friends", [answer](const auto& result) { *answer = result; });
    const double end = gameTime() + patience;
    co_await until([&] { return answer->has_value() || gameTime() >= end; });
    if (*answer && (*answer)->isGood()) HandleGraphrequest((*answer)->text);
}

// A server that didn't know his name yet has learned it with his score, and is asked once more.
Task LeaderBoardManager::askServer() {
    for (const bool isFirst : {true, false}) {
        bool isSent = false;
        co_await SetFacebookData(isSent);
        if (!isSent) co_return;
        Answer answer(
            "Friends",
            question("getLeaderboardFriendsQx",
                     {{"friendList", m_friendlist}, {"count", fetchCount}, {"lbType", Value::List{"global"}}}),
            {}, readFriendsReply);
        const std::optional<Value> reply = co_await answer;
        if (isFirst && reply && isPlayerNameless(*reply)) continue;
        std::optional<Board> friends = reply ? ParseResponse_JSON(*reply, LeaderBoardType::Friends) : std::nullopt;
        if (!friends) {
            Globals::Toast("Toast_No_Friends_Board");
            co_return logNote("No board of the friends: " + answer.error);
        }
        co_await ProfilePic_Download(*friends);
        co_return showFriends(std::move(*friends));
    }
}

// Whatever breaks it off, a score that the server may not have goes out again with the next one.
Task LeaderBoardManager::SetFacebookData(bool& isSent) {
    DataManager& data = *DataManager::instance;
    const int points = data.GetUnsubmittedHighScore();
    Transfer::Request request = question(
        "submitScoreQx",
        {{"point", std::to_string(points)},
         {"userDetail", Value::Record{{"name", GameManager::instance->m_username}, {"pic", ""}, {"lan", "en"}}}});
    request.body = CryptoUtil::EncryptData(request.body).value_or("");
    Transfer transfer(request);
    co_await transfer;
    isSent = transfer.error.empty();
    if (!isSent) co_return logNote("The score wasn't taken: " + transfer.error);
    if (data.GetUnsubmittedHighScore() == points) data.SetUnsubmittedHighScore(0);   // he may have ridden on meanwhile
    data.Save();
}

// --- The world and the week ---

void LeaderBoardManager::GetFacebookData() {
    if (fetchingGlobalList || !isThere()) return;
    fetchingGlobalList = true;
    startTask(fetchBoards());
}

void LeaderBoardManager::ResetFetching() {
    stopTask<&LeaderBoardManager::fetchBoards>();
    fetchingGlobalList = false;
}

Task LeaderBoardManager::fetchBoards() {
    const LeaderBoardType period = isDaily() ? LeaderBoardType::Daily : LeaderBoardType::Weekly;
    const char* path = "getLeaderboardQx";
    Value::Record body = {{"count", fetchCount}, {"lbType", Value::List{"global", isDaily() ? "daily" : "weekly"}}};
    if (AgeGateManager::IsMinor()) {
        path = "getLeaderboardQxMinors";
        body.push_back({"userScore", DataManager::instance->getHighScore()});
    }
    Answer answer("Boards", question(path, body), {}, readReply);
    const std::optional<Value> reply = co_await answer;
    if (reply) co_await take(*reply, LeaderBoardType::Global, globalUserDataList);
    if (reply) co_await take(*reply, period, weeklyUserDataList);
    if (!reply) logNote("No boards: " + answer.error);
    GlobalListFetched = reply.has_value();
    fetchingGlobalList = false;
    onFetched();
}

// One that the reply lacks stays as it was.
Task LeaderBoardManager::take(const Value& reply, LeaderBoardType type, Board& shown) {
    std::optional<Board> board = ParseResponse_JSON(reply, type);
    if (!board) co_return logNote("A board is missing");
    co_await ProfilePic_Download(*board);
    shown = std::move(*board);
}

// All at the same time. Whoever has none, or a slow one, keeps his drawn face.
Task LeaderBoardManager::ProfilePic_Download(Board& board) {
    using Download = Answer<picture::Image (*)(const std::string&)>;
    std::map<std::string, std::unique_ptr<Download>> downloads;
    for (const FBUserData& one : board) {
        if (one.picUrl.empty() || pictures.contains(one.picUrl)) continue;
        const Transfer::Request request = {.url = one.picUrl, .timeout = patienceForPictures};
        downloads[one.picUrl] = std::make_unique<Download>("Picture", request, Coded(), facePicture);
    }
    for (const auto& [url, waiting] : downloads) {
        Download& download = *waiting;
        const picture::Image image = co_await download;
        if (Stage* stage = Stage::current(); stage && !image.rgba.empty()) pictures[url] = stage->texture(image);
    }
    for (FBUserData& one : board)
        if (const auto found = pictures.find(one.picUrl); found != pictures.end()) one.profile_pic = found->second;
}
