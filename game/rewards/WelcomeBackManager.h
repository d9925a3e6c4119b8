#pragma once

#include "ui/Reward.h"

// What somebody gets who comes back after so many hours.
struct WBOffer {
    struct reward {
        FIELD(PowerUpDataManager::eRewardType, rewardType);
        FIELD(int, quantity);
    };
    FIELD(float, timeSpent);
    FIELD(std::vector<reward>, listReward);
    FIELD(int, multiplierValue);   // these two are shown for the video
    FIELD(std::string, bonusMultiplier);
    FIELD(std::vector<reward>, listAdditionalReward);
};
struct WelcomeBackInfo {
    FIELD(std::vector<WBOffer>, Segments);   // with rising times
};

class WelcomeBackManager : public Component {
public:
    STATIC(Ref<WelcomeBackManager>, instance);

    const WBOffer* WBValidOffer = nullptr;

    void onCreate() override;
    void OnTimerPause(bool isPaused, std::int64_t currentMillis);   // from the pause on the player is away

    const WBOffer* GetValidOffer();   // none: null
    void GiveGuaranteedReward();
    void GiveAdditionalReward();

private:
    void GiveReward(const std::vector<WBOffer::reward>& rewards);

    WelcomeBackInfo WelcomeOfferData;
    bool isGiftLeft = false;
    bool wasTrusted = false;   // the time by which the last offer was looked for
};
