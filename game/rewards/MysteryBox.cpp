#include "rewards/MysteryBox.h"

#include "ads/AdMonetizationVariables.h"
#include "base/DataManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "base/Goods.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "rewards/MysteryBoxTimer.h"
#include "rewards/RewardPopup.h"
#include "ui/AudioManager.h"

#include <algorithm>
#include <cmath>

COMPONENT(MysteryBox);

namespace {

using Source = MysteryBoxTimer::MysteryBoxSource;
constexpr const char* mode = "Store_MysteryBox";

// The festival's gift, one a tap.
const std::vector<Reward>& giftOfFestival() {
    using enum PowerUpDataManager::eRewardType;
    static const std::vector<Reward> gift = {
        {SCORE_BOOSTER, 10}, {COINS, 10000}, {COIN_MAGNET, 10}, {HEADSTART, 10}, {PREMIUM_CURRENCY, 10}};
    return gift;
}

Saved<int> leftOfGift{"DiwaliRewardsLeft"};

Reward takeFromGift() {
    const std::vector<Reward>& gift = giftOfFestival();
    const std::size_t left = std::size_t(std::clamp(leftOfGift.get(), 1, int(gift.size())));
    leftOfGift = int(left) - 1;
    return gift[gift.size() - left];
}

DataManager& data() { return *DataManager::instance; }

// Of what stands there: the player's boxes, or the festival's gift.
bool isGift() { return MysteryBoxTimer::m_mysteryboxSource == Source::DIWALIGIFT; }
int left() { return isGift() ? leftOfGift.get() : data().GetNumOfMysteryBoxCollected(); }

std::string sourceName() {
    const GUIState from = MysteryBox::m_transitionfrom;
    switch (from) {
        case GUIState::MainMenu: return "Home";
        case GUIState::InGame:
        case GUIState::EndGame: return "Run_Result_screen";
        case GUIState::Store: return "Store";
        case GUIState::Missions:
        case GUIState::MissionComplete: return "Missions";
        case GUIState::DailyChallenge: return "Daily_Challenges";
        case GUIState::SpecialPowerUp: return "Me";
        default: return "";
    }
}

void report(const Reward& reward) {
    const std::string source = sourceName();
    FirebaseAnalyticsManager::SendAnalyticsEvent_Gift_Box_Open(
        source, FirebaseAnalyticsManager::GetRewardName(reward.type), reward.amount);
    const std::string level = std::to_string(data().GetProgressionLevel() + 1);
    using enum PowerUpDataManager::eRewardType;
    if (reward.type == COINS)
        QxAnalyticsManager::SendEvent_RevoruMarvek("Safe_Box", level, Flow::Source, reward.amount, Money::Coins,
                                                   data().GetTotalCoins(), {"COINS", "Coins", source, "SafeBox"});
    else if (reward.type == PREMIUM_CURRENCY)
        QxAnalyticsManager::SendEvent_RevoruMarvek("Safe_Box", level, Flow::Source, reward.amount, Money::Tokens,
                                                   data().GetReviveCount(),
                                                   {"PREMIUM_CURRENCY", "Premium Currency", source, "SafeBox"});
    else   // how many stands in place of a currency
        QxAEvent{"Safe_Box",
                 level,
                 {good(reward.type).product, "PowerUps", source, "SafeBox"},
                 std::to_string(reward.amount),
                 "",
                 ""}
            .Send();
}

}   // namespace

void MysteryBox::fillGift() { leftOfGift = int(giftOfFestival().size()); }
bool MysteryBox::isGiftLeft() { return leftOfGift > 0; }

void MysteryBox::onEnable() { close(); }
void MysteryBox::onDisable() {
    if (AudioManager::instance) AudioManager::instance->raiseMusic();   // else the game ends
}

void MysteryBox::close() {
    rescue = true;
    chest->clip.clear();
    chest->object->setLocalAngles({0, 0, 0});
    mysterybox_effects->setActive(false), flash->setActive(false);
    label->object->setActive(true);
    label->text = Globals::GetText("Tap To Open");
    remaining->setActive(left() > 1);
    m_remainingMysteryboxcount->text = "x" + std::to_string(left());
    back->setActive(!isGift());
}

void MysteryBox::OnButton_Tap() {
    if (!rescue) return;
    if (left() == 0) return leave();
    rescue = false;
    startTask(Animate_Box());
}

void MysteryBox::OnButton_Back() {
    if (rescue && back->isActive()) leave();
}

void MysteryBox::leave() {
    m_transitionfrom = GUIState::None;
    m_ChestSource = eChestSource::NONE;
    MysteryBoxTimer::m_mysteryboxSource = Source::NONE;
    ++data().MysteryBoxOpen;
    FirebaseAnalyticsManager::SendAnalyticsEvent_MB_Open();
    GUIManager::instance->goBack();
}

// It shakes, all holds its breath, and light bursts out.
Task MysteryBox::Animate_Box() {
    constexpr float shaking = 0.9f, silence = 0.3f;
    AudioManager& audio = *AudioManager::instance;
    label->object->setActive(false);
    back->setActive(false);
    audio.lowerMusic(0.1f);
    audio.playSoundEffect(SoundEffects::SafeBox_Opening);
    for (float time = 0; time < shaking; time += frameTime()) {
        chest->object->setLocalAngles({0, 0, std::sin(time * 45.f) * 9 * time / shaking});
        co_await nextFrame();
    }
    chest->object->setLocalAngles({0, 0, 0});
    co_await seconds(silence);
    chest->clip = "Open";
    co_await seconds(0.25);
    mysterybox_effects->setActive(true), flash->setActive(true);
    co_await seconds(0.75);
    handOver();
}

// The box is used up and its reward booked in one step.
void MysteryBox::handOver() {
    const bool gift = isGift();
    const Reward reward = gift ? takeFromGift() : CalculateProbabilityAndReward();
    if (!gift) data().SetNumOfMysteryBoxCollected(data().GetNumOfMysteryBoxCollected() - 1);
    reward.give(mode);
    data().Save();
    report(reward);
    AudioManager::instance->raiseMusic();

    const bool more = left() > 0;
    RewardPopup::instance->show(
        reward, mode, gift ? "" : AdMonetizationVariables::SAFE_BOX_REWARD_DOUBLE,
        [self = Ref<MysteryBox>(this), more] {
            if (self) more ? self->close() : self->leave();
        },
        [reward] { report(reward); });
}

const std::vector<MysteryBoxData::MysteryBoxReward>& MysteryBox::content() {
    static const std::vector<MysteryBoxData::MysteryBoxReward> nothing;
    const auto& boxes = data().m_datahandler.m_MysteryBoxData;
    const auto box =
        std::ranges::find(boxes, MysteryBoxData::eMysteryBoxType::MYSTERY_BOX, &MysteryBoxData::m_MysteryBoxType);
    return box == boxes.end() ? nothing : box->m_MysteryBoxReward;
}

const MysteryBoxData::MysteryBoxReward* MysteryBox::rarityOf(int drawn) {
    const auto& rows = content();
    if (rows.empty()) return nullptr;
    const int first = rows[0].m_Probability;
    for (std::size_t i = 1; i < rows.size(); ++i)
        if (drawn >= first && drawn < first + rows[i].m_Probability) return &rows[i];
    return &rows[0];
}

Reward MysteryBox::CalculateProbabilityAndReward() const {
    const auto* rarity = rarityOf(randomInt(0, 100));
    if (!rarity || rarity->m_MysteryBoxRewardData.empty()) return {Reward::Type::COINS, 100};
    const auto& rows = rarity->m_MysteryBoxRewardData;
    const auto& row = rows[std::size_t(randomInt(0, int(rows.size())))];
    const auto& range = row.m_MinMax;
    switch (row.m_RewardType) {
        case Reward::Type::COINS: return {row.m_RewardType, 10 * randomInt(range.Min / 10, range.Max / 10 + 1)};
        case Reward::Type::PREMIUM_CURRENCY: return {row.m_RewardType, randomInt(range.Min, range.Max + 1)};
        default: return {row.m_RewardType, row.m_Value};
    }
}
