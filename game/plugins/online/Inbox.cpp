#include "plugins/online/Inbox.h"

#include "picture/picture.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/PluginsCloudPref.h"
#include "plugins/core/ProjectManager.h"
#include "plugins/core/QxJsonHelper.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/online/Answer.h"
#include "plugins/online/IgnoringCase.h"
#include "plugins/online/QxImageUtil.h"
#include "plugins/online/Timer.h"

#include "core/files.h"

#include <algorithm>

namespace QxPlugins::InboxSystem {

namespace {

constexpr double patience = 20;   // seconds
constexpr std::array marks = {"_isCollected", "_isVisited", "_isDeleted"};

struct ServerResponseData {
    FIELD(std::string, status);
    FIELD(std::string, sortBy);
    FIELD(std::string, rewardVersion);
    FIELD(std::int64_t, serverTime);
    FIELD(std::vector<Reward>, rewardResponseList);

    bool IsSuccess() const { return IgnoringCase::same(status, "ok"); }
};

std::string pathTo(const char* file) { return QxPluginHost::GetQxPluginsDataFolderPath() + "/InboxSystem/" + file; }
std::string serverFile() { return pathTo("ServerInboxResponse.rg"); }
std::string localFile() { return pathTo("LocalDeveloperRelatedData.rg"); }

std::string withLines(std::string text) {
    for (auto at = text.find("[br]"); at != text.npos; at = text.find("[br]", at)) text.replace(at, 4, "\n");
    return text;
}

std::string key(std::int64_t rewardId, const char* what) { return std::to_string(rewardId) + what; }

void deletePictures(const Reward& reward) {
    for (const std::string& url : {reward.rwd_img_url, reward.npc_icon_url})
        if (!url.empty()) QxImageUtil::DeleteImage(url);
}

// What a server sent and hasn't ended. Of the others nothing stays.
Inbox::Rewards alive(const std::vector<Reward>& rewards) {
    Inbox::Rewards kept;
    for (const Reward& reward : rewards) {
        if (!reward.IsExpired() && !reward.IsDeleted()) {
            kept.push_back(std::make_shared<Reward>(reward));
            continue;
        }
        deletePictures(reward);
        for (const char* mark : marks) PluginsCloudPref::DeleteKey(std::to_string(reward.rwd_id) + mark);
    }
    return kept;
}

Inbox::Rewards GetServerRewards(const ServerResponseData& reply) {
    static constexpr struct {
        const char* sortBy;
        std::int64_t (*value)(const Reward& reward);
    } orders[] = {{"create_ts", [](const Reward& reward) { return reward.create_ts; }},
                  {"expire_ts", [](const Reward& reward) { return reward.expire_ts; }},
                  {"priority", [](const Reward& reward) { return std::int64_t(reward.priority); }}};

    Inbox::Rewards rewards = alive(reply.rewardResponseList);
    for (const auto& order : orders)
        if (IgnoringCase::same(reply.sortBy, order.sortBy))
            std::ranges::stable_sort(rewards, {}, [&](const auto& reward) { return order.value(*reward); });
    return rewards;
}

Inbox::Rewards held() {
    Inbox::Rewards rewards = Inbox::serverRewardsList;
    std::ranges::copy_if(Inbox::localRewardList, std::back_inserter(rewards),
                         [](const auto& reward) { return !reward->IsExpired(); });
    return rewards;
}

Timer& clock() {
    if (!Inbox::serverTime) Inbox::serverTime = std::make_shared<Timer>();
    return *Inbox::serverTime;
}

// The game's own rewards are nowhere else.
struct Local {
    STATIC(KeptFile, file);
};

void saveLocalRewards() {
    std::vector<Reward> rewards;
    for (const auto& reward : Inbox::localRewardList) rewards.push_back(*reward);
    Util::CreateDirectory(localFile());
    if (const auto bytes = enciphered(toJson(rewards, false))) Local::file.write(*bytes);
}

// One that has ended stays in the file: the phone's clock may be wrong.
void readLocalRewards() {
    std::vector<Reward> kept;
    Local::file.open(localFile(), [&](const std::string& bytes) {
        const auto read = QxJsonHelper::Deserialize<std::vector<Reward>>(deciphered(bytes), "kept rewards");
        kept = read.value_or(kept);
        return read.has_value();
    });
    std::erase_if(kept, [](const Reward& reward) { return reward.IsDeleted(); });
    Inbox::localRewardList.clear();
    for (const Reward& reward : kept) Inbox::localRewardList.push_back(std::make_shared<Reward>(reward));
}

// By a server's clock it is over for good.
void forgetEndedRewards() {
    readLocalRewards();
    if (std::erase_if(Inbox::localRewardList, [](const auto& reward) { return reward->IsExpired(); }) > 0)
        saveLocalRewards();
}

// Its pictures, which the cache keeps.
Task DownloadImages(std::shared_ptr<Reward> reward, bool shouldAssignImages) {
    const std::pair<std::string, Reward::Picture Reward::*> pictures[] = {
        {reward->rwd_img_url, &Reward::textureReward}, {reward->npc_icon_url, &Reward::textureNPCImage}};
    for (const auto& [url, texture] : pictures) {
        if (url.empty()) continue;
        Task download = QxImageUtil::DownloadImagesFromUrl_Coroutine({url}, nullptr);
        co_await std::move(download);
        if (!shouldAssignImages) continue;
        picture::Image image;
        Task loading = QxImageUtil::load(QxImageUtil::GetImagePath(url), image);
        co_await std::move(loading);
        if (!image.rgba.empty()) (*reward).*texture = std::make_shared<const picture::Image>(std::move(image));
    }
}

Task refresh(std::function<void(const Inbox::Rewards&)> callback, bool shouldAssignImages,
             std::int64_t currentTimeMillis) {
    const std::string path = serverFile();
    Background reading([path] {
        return QxJsonHelper::Deserialize<ServerResponseData>(readEnciphered(path), path).value_or(ServerResponseData());
    });
    const ServerResponseData saved = co_await reading;

    Value::Record question{{"unique_id", DeviceInfoManager::GetDeviceUniqueIdentifier()},
                           {"game_id", ProjectManager::GameId()},
                           {"version", DeviceInfoManager::GetBuildVersion()},
                           {"lan", DeviceInfoManager::GetLanguage()},
                           {"rewardVersion", saved.rewardVersion.empty() ? "0.0" : saved.rewardVersion}};
    Answer answer("Inbox_ServerResponse", post(ProjectManager::GetInstance().inboxSystemUrl, question, patience),
                  {.base64 = true, .aes = true}, [path, version = saved.rewardVersion](const std::string& text) {
                      const auto reply = QxJsonHelper::Deserialize<ServerResponseData>(text, "inbox");
                      const bool isNew = reply && !reply->rewardVersion.empty() && reply->rewardVersion != version;
                      if (reply && reply->IsSuccess() && (isNew || !reply->rewardResponseList.empty()))
                          writeEnciphered(path, text);
                      return reply;
                  });
    if (const auto reply = co_await answer) {
        clock().SetServerTimeInMillis(reply->serverTime > 0 ? reply->serverTime : currentTimeMillis, false);
        if (reply->serverTime > 0) forgetEndedRewards();
        if (reply->IsSuccess()) Inbox::serverRewardsList = GetServerRewards(*reply);
        if (Inbox::serverRewardsList.empty()) Inbox::serverRewardsList = GetServerRewards(saved);
    }
    for (const auto& reward : Inbox::serverRewardsList)
        QxPluginHost::hostComponent->startTask(DownloadImages(reward, shouldAssignImages));
    const Inbox::Rewards rewards = Inbox::RefreshLocalInboxData(Inbox::GetCurrentTimeMills());
    if (callback) callback(rewards);
}

}   // namespace

picture::Image Reward::GetRewardImage() const { return QxImageUtil::GetImageFromUrl(rwd_img_url); }
picture::Image Reward::GetNPCIconImage() const { return QxImageUtil::GetImageFromUrl(npc_icon_url); }

std::string Reward::RewardName() const { return withLines(rwd_name); }
std::string Reward::Description() const { return withLines(description); }
std::int64_t Reward::RemainingTime() const { return expire_ts - Inbox::GetCurrentTimeMills(); }

bool Reward::IsRewardExpired(const std::string& rewardId) {
    return QxPlayerPref::GetBool(rewardId + "_isExpired", false);
}

bool Reward::IsExpired() const {
    if ((isLocal && expire_ts < 0) || RemainingTime() >= 0) return false;
    if (!IsRewardExpired(std::to_string(rwd_id))) QxPlayerPref::SetBool(key(rwd_id, "_isExpired"), true);
    deletePictures(*this);
    return true;
}

bool Reward::IsActive() const {
    const bool hasStarted = isLocal || create_ts < Inbox::GetCurrentTimeMills();
    return hasStarted && !IsExpired() && !IsRewardCollected();
}

// What happened to a server's reward on another phone counts here too.
bool Reward::isMarked(const char* what) const {
    return QxPlayerPref::GetString(key(rwd_id, what), "no") == "yes" ||
           (!isLocal && PluginsCloudPref::GetStringFromCloud(key(rwd_id, what)) == "yes");
}

void Reward::mark(const char* what, bool value) const {
    QxPlayerPref::SetString(key(rwd_id, what), value ? "yes" : "no");
    if (!isLocal) PluginsCloudPref::SetStringInCloud(key(rwd_id, what), value ? "yes" : "no");
}

bool Reward::GetRewardNewStatus() const { return QxPlayerPref::GetString(key(rwd_id, "_isNew"), "yes") == "yes"; }
void Reward::SetNewReward(bool value) const { QxPlayerPref::SetString(key(rwd_id, "_isNew"), value ? "yes" : "no"); }

void Reward::SetIsRewardVisited(bool value) const {
    mark("_isVisited", value);
    SetNewReward(!value);
}

void Reward::SetIsRewardCollected(bool value) const {
    const QxPlayerPref::Together together;
    SetIsRewardVisited(value);
    mark("_isCollected", value);
    DeleteReward();
    deletePictures(*this);
}

std::int64_t Inbox::GetCurrentTimeMills() {
    return serverTime ? serverTime->CurrentMilliSeconds() : Util::GetMilliSeconds(Util::UtcNow());
}

void Inbox::RefreshServerInboxData(std::function<void(const Rewards&)> callback, bool shouldAssignImages,
                                   const std::string& language, std::int64_t currentTimeMillis) {
    DeviceInfoManager::language = language;
    QxPluginHost::hostComponent->startTask(refresh(std::move(callback), shouldAssignImages, currentTimeMillis));
}

Inbox::Rewards Inbox::RefreshLocalInboxData(std::int64_t currentTimeMillis) {
    if (!clock().IsTimerReady())
        clock().SetServerTimeInMillis(currentTimeMillis > 0 ? currentTimeMillis : GetCurrentTimeMills(), false);
    readLocalRewards();
    return GetAllRewardList();
}

Inbox::Rewards Inbox::GetAllRewardList() {
    Rewards rewards = held();
    std::erase_if(rewards, [](const auto& reward) { return !reward->IsActive(); });
    PluginsCloudPref::IsRewardExpired = &Reward::IsRewardExpired;
    PluginsCloudPref::DeleteExpiredInboxData();
    return rewards;
}

std::shared_ptr<Reward> Inbox::GetReward(std::int64_t rewardId) {
    for (const auto& reward : held())
        if (reward->rwd_id == rewardId) return reward;
    return nullptr;
}

int Inbox::GetNewRewardCount() {
    return int(std::ranges::count_if(held(), [](const auto& reward) { return reward->GetRewardNewStatus(); }));
}

bool Inbox::PushLocalRewardToInbox(const std::shared_ptr<Reward>& reward) {
    if (localRewardList.empty()) readLocalRewards();   // or those of the last start were lost
    const auto isTaken = [](std::int64_t id) {
        return std::ranges::any_of(localRewardList, [id](const auto& other) { return other->rwd_id == id; });
    };
    if (!reward || isTaken(reward->rwd_id)) return false;
    reward->isLocal = true;
    reward->rwd_id = Util::GetMilliSeconds(Util::Now());
    while (isTaken(reward->rwd_id)) ++reward->rwd_id;
    if (reward->IsExpired()) return false;
    localRewardList.push_back(reward);
    saveLocalRewards();
    return true;
}

void Inbox::CollectAllRewards() {
    const QxPlayerPref::Together together;
    for (const auto& reward : held()) reward->SetIsRewardCollected(true);
}

void Inbox::DestroyRewardListImages() {
    for (const auto& reward : held()) reward->textureReward = reward->textureNPCImage = nullptr;
}

void Inbox::DeleteLocalRewardData() { Util::DeleteFile(localFile()); }

void Inbox::DeleteInboxPrefData() {
    for (const char* what : {"_isCollected", "_isVisited", "_isNew"}) QxPlayerPref::DeleteAllKeyIfContains(what);
}

}   // namespace QxPlugins::InboxSystem
