#include "rewards/RewardPopUps.h"

#include "ads/AdMonetizationVariables.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "rewards/DailyWord.h"
#include "rewards/MysteryBoxTimer.h"
#include "rewards/RewardScreens.h"
#include "rewards/WelcomeBackManager.h"
#include "ui/CoinFlight.h"
#include "ui/VideoOffer.h"

COMPONENT(WelcomeBackPopUp);
COMPONENT(PopUpMysteryBoxTimer);
COMPONENT(MysteryBoxRewardPanel);
COMPONENT(PopUpDailyChallengeNotification);

namespace {

using Ads = AdMonetizationVariables;

Saved<int> claims() { return Saved<int>{"ClaimedCount"}; }
Saved<int> videos() { return Saved<int>{"AdCount"}; }

int timePerVideo() { return std::max(Globals::RemoteNumber("MysteryBoxSpeedUpTime", 3600), 0); }   // seconds
std::string minutes(int seconds) { return std::to_string(seconds / 60) + Globals::GetText("FMB_Speed_Up_Mins_Btn"); }

}   // namespace

void WelcomeBackPopUp::onEnable() {
    const WBOffer& offer = *WelcomeBackManager::instance->WBValidOffer;
    guaranteedRewardText->text = "+" + std::to_string(offer.listReward.front().quantity);
    multiplierRewardText->text = "x" + offer.bonusMultiplier;
    for (std::size_t i = 0; i < besides.size(); ++i) {
        besides[i]->setActive(i + 1 < offer.listReward.size());
        if (!besides[i]->isActive()) continue;
        const Reward gift{offer.listReward[i + 1].rewardType, offer.listReward[i + 1].quantity};
        besides[i]->child("Icon")->get<Sprite>()->sprite = gift.picture();
        besides[i]->child("Number")->get<Label>()->text = "+" + std::to_string(gift.amount);
    }
    video->setActive(hasVideo(Ads::WELCOME_BACK));
}

void WelcomeBackPopUp::onDisable() {
    const auto welcome = WelcomeBackManager::instance;
    if (!welcome || !welcome->WBValidOffer) return;   // the game ends
    char hours[32];
    std::snprintf(hours, sizeof hours, "Hour_Value_%.7g", double(welcome->WBValidOffer->timeSpent));
    FirebaseAnalyticsManager::SendAnalyticEvent_Welcome_Back(hours, claims(), videos());
}

void WelcomeBackPopUp::OnButton_Get() {
    WelcomeBackManager& welcome = *WelcomeBackManager::instance;
    showToast(std::to_string(welcome.WBValidOffer->listReward.front().quantity) + Globals::GetText("ClaimedCoins"));
    ++claims();
    welcome.GiveGuaranteedReward();
    CoinFlight::hold({welcome.WBValidOffer->listReward.front().quantity});
    ClosePopup();
    CoinFlight::release();
}

void WelcomeBackPopUp::OnButton_Ad() {
    offerVideo(Ads::WELCOME_BACK, [self = Ref<WelcomeBackPopUp>(this)](bool earned) {
        if (!earned || !self) return;
        WelcomeBackManager& welcome = *WelcomeBackManager::instance;
        showToast(std::to_string(welcome.WBValidOffer->multiplierValue) + Globals::GetText("ClaimedCoins"));
        ++videos();
        welcome.GiveAdditionalReward();
        CoinFlight::hold({welcome.WBValidOffer->multiplierValue});
        self->ClosePopup();
        CoinFlight::release();
    });
}

void PopUpMysteryBoxTimer::onEnable() { Video_btn->setActive(hasVideo(Ads::SPEED_UP_MYSTERYBOX)); }

void PopUpMysteryBoxTimer::onFrame() {
    timerText->text = MysteryBoxTimer::TotalTimeRemaining();
    timerReductionText->text = minutes(timePerVideo());
    if (!MysteryBoxTimer::GachaLock()) ClosePopup();
}

void PopUpMysteryBoxTimer::WatchAd() {
    offerVideo(Ads::SPEED_UP_MYSTERYBOX, [](bool earned) {
        if (!earned) return;
        MysteryBoxTimer::SpeedUpMysteryBox(timePerVideo());
        Globals::Toast("Time_Reduced", minutes(timePerVideo()));
    });
}

void PopUpDailyChallengeNotification::showLetters() {
    DailyChallengeComplete_text->object->setActive(false);
    DailyChallengeCurrentReward_Tex->object->setActive(false);
    DailyWord::today().showIn(*DailyChallengeGrid->child(std::size_t{0}));
}

void PopUpDailyChallengeNotification::showComplete() {
    DailyChallenge_CalenderIcon->setActive(false);
    DailyChallengeGrid->setActive(false);
    DailyChallengeCurrentReward_Tex->sprite = RewardScreens::instance->CurrentDayReward();
}
