#include "rewards/FreeSpinPanel.h"

#include "ads/AdMonetizationVariables.h"
#include "base/DataManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "base/SyncManager.h"
#include "rewards/RewardPopup.h"
#include "ui/AudioManager.h"
#include "ui/CoinFlight.h"
#include "ui/GUIManager.h"
#include "ui/LeadsBack.h"
#include "ui/VideoOffer.h"

#include <algorithm>

COMPONENT(FreeSpinPanel);

namespace {

constexpr const char* mode = "Spinwheel";

// Drawn, and not yet paid: the wheel still turns. Kept, so that no end of the game takes it away.
Saved<std::string> drawnPrize{"SpinWheelDrawn"};
Saved<bool> spinAdReward{"SpinWheelAdReward"};

// Whose badges lie on the wheel: the same until a prize was taken, so that nobody opens it again and again for others.
Saved<int> CapType{"SpinWheelRider", int(CharacterType::NONE)};

std::string written(const Reward& reward) {
    return std::to_string(int(reward.type)) + " " + std::to_string(reward.amount) + " " +
           std::to_string(int(reward.rider));
}

void pay(const Reward& reward) {
    reward.give(mode);
    drawnPrize = "";
    DataManager::instance->Save();
}

void report(const Reward& reward, const char* action) {
    FirebaseAnalyticsManager::SendAnalyticsEvent_Spinwheel(FirebaseAnalyticsManager::GetRewardName(reward.type),
                                                           action);
}

bool spinIsDue() { return SpinWheelTimer::bIsFreeSpinAvail() || spinAdReward; }

}   // namespace

void FreeSpinPanel::payLeftOver() {
    int type = 0, amount = 0, rider = 0;
    if (std::sscanf(drawnPrize.get().c_str(), "%d %d %d", &type, &amount, &rider) == 3)
        pay({Reward::Type(type), amount, CharacterType(rider)});
}

// As long as there are riders to win, some fields hold their badges.
void FreeSpinPanel::ReadConfigFile() {
    const bool all = CharacterManager::instance->IsAllCharacterUnlocked();
    const char* file = all ? "SpinWheelDataJSON.txt" : "SpinWheelDataWCapJSON.txt";
    SpinWheelData fresh;
    if (!SyncManager::ReadDataFromPlugin(file, fresh) || fresh.Data.size() < prizes.size())
        fromJson(readFile(std::string(SyncManager::shippedFiles) + file), fresh, file);
    m_SpinWheelData = fresh;
    m_SpinWheelData.Data.resize(prizes.size());
}

void FreeSpinPanel::onEnable() {
    SpinWheel::OnSpinOver.add(this, &FreeSpinPanel::OnSpinOver);
    show();
}

void FreeSpinPanel::show() {
    const CharacterManager& riders = *CharacterManager::instance;
    if (CapType < 0 || riders.IsCharacterUnlocked(CharacterType(CapType.get())))
        CapType = int(riders.GetNextCharacterToken());
    ReadConfigFile();
    UpdatePlacements();
    UpdateSpinBtnState();
}

void FreeSpinPanel::onDisable() { SpinWheel::OnSpinOver.remove(this, &FreeSpinPanel::OnSpinOver); }

Reward FreeSpinPanel::prize(int slot) const {
    const SlotData& row = m_SpinWheelData.Data[std::size_t(slot)];
    return {row.RewardType, std::max(row.Quantity, 0), CharacterType(CapType.get())};
}

// What the next spin may bring. What the last one has brought stays below the pointer until then.
void FreeSpinPanel::UpdatePlacements() {
    wheel->probabilities.clear();
    for (std::size_t slot = 0; slot < prizes.size(); ++slot) {
        const Reward reward = won && int(slot) == wheel->rewardIndex ? *won : prize(int(slot));
        prizes[slot]->child("Picture")->get<Sprite>()->sprite = reward.picture();
        prizes[slot]->child("Text")->get<Label>()->text = std::to_string(reward.amount);
        wheel->probabilities.push_back(std::max(m_SpinWheelData.Data[slot].Probablity, 0));
    }
}

void FreeSpinPanel::UpdateSpinBtnState() {
    const bool due = spinIsDue(), rests = !wheel->bIsSpinning();
    spinButton->setActive(due && rests);
    backButton->setActive(rests);
    watchAd->setActive(!due && rests && hasVideo(AdMonetizationVariables::FREE_SPIN));
}

void FreeSpinPanel::onFrame() {
    const bool spins = wheel->bIsSpinning(), due = spinIsDue();
    screenLabel->text = Globals::GetText(spins ? "SW_Rotate_State_1" : due ? "SW_Availaible" : "SW_Wait_State");
    clock->setActive(!spins && !due);
    if (!due) timerLabel->text = SpinWheelTimer::RemainingTime();
    if (!spins) UpdateSpinBtnState();   // the wait may end, and a video get ready
}

// The prize is the player's from here on; the wheel only shows it.
void FreeSpinPanel::Spin() {
    if (wheel->bIsSpinning() || !spinIsDue()) return;
    AudioManager& audio = *AudioManager::instance;
    audio.playSoundEffect(SoundEffects::SpinButtonSound);
    won.reset();
    UpdatePlacements();
    wheel->CalculateSpinRewardResult();
    drawnPrize = written(prize(wheel->rewardIndex));
    if (!SpinWheelTimer::bIsFreeSpinAvail()) spinAdReward = false;   // else it stays for the next one
    SpinWheelTimer::SetSpinTime();
    DataManager::instance->Save();
    wheel->Spin();
    UpdateSpinBtnState();
    audio.lowerMusic(0.05f);
    audio.playSoundEffect(SoundEffects::SpinWheelSound);
}

void FreeSpinPanel::OnSpinOver(int result) {
    const Reward reward = prize(result);
    won = reward;
    pay(reward);
    report(reward, "Continue");
    AudioManager& audio = *AudioManager::instance;
    audio.playSoundEffect(SoundEffects::SpinWheelCollection);
    audio.raiseMusic();
    UpdateSpinBtnState();
    RewardPopup::instance->show(
        reward, mode, AdMonetizationVariables::DOUBLE_FREE_SPIN_REWARD,
        [self = Ref<FreeSpinPanel>(this)] {
            CapType = int(CharacterType::NONE);
            if (self) self->show();
        },
        [reward] { report(reward, "Double"); });
}

void FreeSpinPanel::WatchAdToSpin() {
    offerVideo(AdMonetizationVariables::FREE_SPIN, [](bool earned) {
        if (earned) spinAdReward = true;
    });
}

void FreeSpinPanel::OnButton_Back() {
    if (!backButton->isActive()) return Globals::Toast("Toast_No_Way_Back");
    LeadsBack::back();
}
