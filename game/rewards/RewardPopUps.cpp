#include "rewards/RewardPopUps.h"

#include "ads/AdMonetizationVariables.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "base/Saved.h"
#include "rewards/DailyWord.h"
#include "rewards/MysteryBox.h"
#include "rewards/MysteryBoxTimer.h"
#include "rewards/RewardScreens.h"
#include "rewards/WelcomeBackManager.h"
#include "ui/CoinFlight.h"
#include "ui/TooEarly.h"
#include "ui/VideoOffer.h"

#include <climits>
#include <map>

COMPONENT(WelcomeBackPopUp);
COMPONENT(PopUpMysteryBoxTimer);
COMPONENT(MysteryBoxRewardPanel);
COMPONENT(PopUpDailyChallengeNotification);

namespace {

using Ads = AdMonetizationVariables;

Saved<int> claims{"ClaimedCount"};
Saved<int> videos{"AdCount"};

int timePerVideo() { return std::max(Globals::RemoteNumber("MysteryBoxSpeedUpTime", 3600), 0); }   // seconds
std::string minutes(int seconds) { return std::to_string(seconds / 60) + Globals::GetText("FMB_Speed_Up_Mins_Btn"); }

}   // namespace

static void lay(const std::vector<WBOffer::reward>& rewards, Object& places) {
    for (std::size_t i = 0; i < places.children().size(); ++i) {
        Object& place = *places.children()[i];
        place.setActive(i < rewards.size());
        if (!place.isActive()) continue;
        place.child("Icon")->get<Sprite>()->sprite = Reward{rewards[i].rewardType}.picture();
        place.child("Number")->get<Label>()->text = "+" + std::to_string(rewards[i].quantity);
    }
}

void WelcomeBackPopUp::onEnable() {
    const WBOffer* offer = WelcomeBackManager::instance->WBValidOffer;
    if (!offer) return ClosePopup();   // nobody was away: somebody only looks at the card
    lay(offer->listReward, *gift);
    lay(offer->listAdditionalReward, *larger);
    video->setActive(false);
    onFrame();
}

// So soon after the start, a video may still be on its way. Once offered it stays: a tap says what is missing.
void WelcomeBackPopUp::onFrame() {
    const WBOffer* offer = WelcomeBackManager::instance->WBValidOffer;
    const bool isLarger = offer && !offer->listAdditionalReward.empty();
    if (video->isActive() || !isLarger || !hasVideo(Ads::WELCOME_BACK)) return;
    video->setActive(true);
    TooEarly::guard();   // the other button has moved
}

void WelcomeBackPopUp::onDisable() {
    const auto welcome = WelcomeBackManager::instance;
    if (!welcome || !welcome->WBValidOffer) return;   // the game ends
    char hours[32];
    std::snprintf(hours, sizeof hours, "Hour_Value_%.7g", double(welcome->WBValidOffer->timeSpent));
    FirebaseAnalyticsManager::SendAnalyticEvent_Welcome_Back(hours, claims, videos);
}

void WelcomeBackPopUp::OnButton_Get() {
    WelcomeBackManager& welcome = *WelcomeBackManager::instance;
    showToast(std::to_string(welcome.WBValidOffer->listReward.front().quantity) + Globals::GetText("ClaimedCoins"));
    ++claims;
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
        ++videos;
        welcome.GiveAdditionalReward();
        CoinFlight::hold({welcome.WBValidOffer->multiplierValue});
        self->ClosePopup();
        CoinFlight::release();
    });
}

void PopUpMysteryBoxTimer::onFrame() {
    const bool opens = MysteryBoxTimer::left() <= timePerVideo() * 1000ll;
    timerText->text = MysteryBoxTimer::TotalTimeRemaining();
    timerReductionText->text = opens ? Globals::GetText("UI_Open_Now") : "-" + minutes(timePerVideo());
    Video_btn->setActive(hasVideo(Ads::SPEED_UP_MYSTERYBOX));   // until the day's last
    if (!MysteryBoxTimer::GachaLock()) ClosePopup();
}

void PopUpMysteryBoxTimer::WatchAd() {
    offerVideo(Ads::SPEED_UP_MYSTERYBOX, [](bool earned) {
        if (!earned) return;
        MysteryBoxTimer::SpeedUpMysteryBox(timePerVideo());
        Globals::Toast("Time_Reduced", minutes(timePerVideo()));
    });
}

// Each kind once, from the least to the most that one can win of it.
void MysteryBoxRewardPanel::onEnable() {
    std::map<Reward::Type, std::pair<int, int>> kinds;
    for (const auto& rarity : MysteryBox::content())
        for (const auto& row : rarity.m_MysteryBoxRewardData) {
            const bool varies = row.m_Value == 0;
            auto& [least, most] = kinds.try_emplace(row.m_RewardType, INT_MAX, 0).first->second;
            least = std::min(least, varies ? row.m_MinMax.Min : row.m_Value);
            most = std::max(most, varies ? row.m_MinMax.Max : row.m_Value);
        }
    for (Object* place : goods->children()) place->setActive(place->siblingIndex() < kinds.size());
    for (std::size_t i = 0; const auto& [type, amount] : kinds) {
        if (i == goods->children().size()) return;
        Object& place = *goods->children()[i++];
        const auto [least, most] = amount;
        place.child("Picture")->get<Sprite>()->sprite = Reward{type}.picture();
        place.child("Text")->get<Label>()->text =
            least == most ? "x" + std::to_string(most) : std::to_string(least) + " - " + std::to_string(most);
    }
}

void PopUpDailyChallengeNotification::onEnable() {
    DailyWord::today().showIn(*DailyChallengeGrid->child(std::size_t{0}));
}

void PopUpDailyChallengeNotification::showLetters() {
    DailyChallengeComplete_text->object->setActive(false);
    DailyChallengeCurrentReward_Tex->object->setActive(false);
}

void PopUpDailyChallengeNotification::showComplete() {
    DailyChallenge_CalenderIcon->setActive(false);
    DailyChallengeGrid->setActive(false);
    DailyChallengeCurrentReward_Tex->sprite = RewardScreens::instance->CurrentDayReward();
}
