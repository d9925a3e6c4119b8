#pragma once

#include "base/PowerUpTypes.h"
#include "base/Saved.h"
#include "ui/VideoOffer.h"

using namespace engine;

// What watched videos bring, and how many are left today. Stands beside GameManager.
class VideoRewards : public Component {
public:
    STATIC(Ref<VideoRewards>, instance);

    void onCreate() override;

    static int left(const std::string& placement);   // places that aren't counted always have one
    void CapsControl();                              // a new day brings new videos

    // Rewards that belong to one screen are given by that screen. Money is what the button has promised: other prices
    // may come during the video.
    void OnIronSourceVideoGratified(const std::string& placement, bool success, const VideoMoney& promised = {});
    static void ReleaseReward(PowerUpDataManager::eRewardType rewardType, int value);   // to the stock
};
