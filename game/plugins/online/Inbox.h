// Rewards that wait for the player: from a server, or left here by the game itself. What a reward holds is the game's
// business; the inbox knows whether it was seen, collected or deleted, and when it ends.
#pragma once

#include "engine.h"

#include <functional>
#include <memory>

class Timer;
namespace picture {
struct Image;
}

namespace QxPlugins::InboxSystem {

// Its fields are spelled as on the wire. Times are milliseconds since 1970, UTC.
struct Reward {
    FIELD(std::int64_t, rwd_id);
    FIELD(std::string, rwd_name);   // "[br]" begins a new line, also in the description
    FIELD(std::string, rwd_data);   // for the game
    FIELD(std::string, description);
    FIELD(std::string, rwd_img_url);
    FIELD(std::string, rwd_img);
    FIELD(std::string, npc);   // who sends it
    FIELD(std::string, npc_icon_url);
    FIELD(std::string, rwd_icon);
    FIELD(std::int64_t, create_ts) = -1;   // from then on a server's reward is there
    FIELD(std::int64_t, expire_ts) = -1;   // a local one may have none
    FIELD(int, priority);
    FIELD(bool, isLocal);
    FIELD(std::string, uniqueIdForDev);

    using Picture = std::shared_ptr<const picture::Image>;
    Picture textureReward, textureNPCImage;   // when the inbox was asked to load them
    picture::Image GetRewardImage() const;    // empty when it isn't there
    picture::Image GetNPCIconImage() const;

    std::string RewardName() const;
    std::string Description() const;
    std::int64_t RemainingTime() const;
    bool IsActive() const;    // the player can have it
    bool IsExpired() const;   // from then on for good
    static bool IsRewardExpired(const std::string& rewardId);

    bool IsRewardCollected() const { return isMarked("_isCollected"); }
    bool IsRewardVisited() const { return isMarked("_isVisited"); }
    bool IsDeleted() const { return isMarked("_isDeleted"); }
    bool GetRewardNewStatus() const;
    void SetIsRewardCollected(bool value) const;   // then it goes
    void SetIsRewardVisited(bool value) const;
    void SetNewReward(bool value) const;
    void DeleteReward() const { mark("_isDeleted", true); }

private:
    bool isMarked(const char* what) const;
    void mark(const char* what, bool value) const;
};

struct Inbox {
    using Rewards = std::vector<std::shared_ptr<Reward>>;

    // Asks the server. The callback comes in any case, with all that the player can have now.
    static void RefreshServerInboxData(std::function<void(const Rewards& rewards)> callback, bool shouldAssignImages,
                                       const std::string& language, std::int64_t currentTimeMillis);
    static Rewards RefreshLocalInboxData(std::int64_t currentTimeMillis);
    static Rewards GetAllRewardList();
    static std::shared_ptr<Reward> GetReward(std::int64_t rewardId);   // also one that the player can't have yet
    static int GetNewRewardCount();

    static bool PushLocalRewardToInbox(const std::shared_ptr<Reward>& reward);   // false: it is there, or has ended
    static void CollectAllRewards();
    static void DestroyRewardListImages();
    static void DeleteLocalRewardData();
    static void DeleteInboxPrefData();
    static std::int64_t GetCurrentTimeMills();

    STATIC(std::shared_ptr<Timer>, serverTime);   // a clock of its own
    STATIC(Rewards, serverRewardsList);
    STATIC(Rewards, localRewardList);
};

}   // namespace QxPlugins::InboxSystem
