#include "store/LikeReward.h"

#include "base/DataManager.h"
#include "plugins/core/Deployment.h"
#include "ui/GUIManager.h"

static constexpr int coins = 1000;

static Saved<bool> liked{"IsFacebookLiked"};

bool LikeReward::isOffered() { return !deployment("makerPage").empty() && !liked; }

void LikeReward::claim() {
    if (!isOffered()) return;
    if (!app().online) return GUIManager::instance->message("No_Network_Connection");
    liked = true;
    DataManager::instance->adjustTotalCoins(coins, "SocialLogin");
    DataManager::instance->Save();
    app().onOpenAddress(deployment("makerPage"));
}
