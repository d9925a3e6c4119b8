#include "rewards/RewardScreens.h"

#include "base/DataManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "plugins/online/Timer.h"
#include "rewards/DailyChallenge.h"
#include "rewards/DailyWord.h"
#include "rewards/FreeSpinPanel.h"
#include "rewards/MysteryBox.h"
#include "rewards/MysteryBoxTimer.h"
#include "rewards/RewardPopUps.h"
#include "rewards/RewardPopup.h"
#include "rewards/WelcomeBackManager.h"
#include "run/GameManager.h"
#include "ui/AudioManager.h"
#include "ui/GUIClickEventReceiver.h"

COMPONENT(RewardScreens);

namespace {

PopupManager& popups() { return *PopupManager::GetInstance(); }
DataManager& data() { return *DataManager::instance; }
Saved<bool> giftClaimed{"DiwaliRewardClaimed"};

const ClickActions actions{
    {ClickType::OnClickTimerMysteryBox,
     [](auto& box) { RewardScreens::instance->ShowMysteryBox(box.template get<MysteryBoxTimer>()); }},
    {ClickType::mysteryBoxTimerPopupDisable, [](auto&) { RewardScreens::instance->ShowMysterBoxTimerPopup(false); }},
    {ClickType::DiwaliRewardClaim, [](auto&) { RewardScreens::instance->DiwaliRewardClaim(); }},
    {ClickType::OnClickSpinPanelReward, [](auto&) { RewardPopup::instance->OnTapToCont(); }},
};

}   // namespace

// Others need the card before it was ever shown.
void RewardScreens::onCreate() {
    instance = this;
    RewardPopup::instance = rewardPopup;
}

void RewardScreens::onStart() { FreeSpinPanel::payLeftOver(); }

// Boxes that are not opened now stay held; the player is asked once after each ride.
bool RewardScreens::comeFirst() {
    if (DailyChallenge::instance->isRewardDue()) {
        DailyChallenge::instance->ShowReward(GUIState::EndGame);
        return true;
    }
    if (data().GetNumOfMysteryBoxCollected() <= 0 || boxesShownAfter == data().RunNumber) return false;
    boxesShownAfter = data().RunNumber;
    MysteryBox::m_transitionfrom = GUIState::EndGame;
    MysteryBox::m_ChestSource = MysteryBox::eChestSource::INGAME_BOX;
    ShowMysteryBoxPanel();
    return true;
}

void RewardScreens::greet() {
    if (data().getTutorialState()) return;
    if (MysteryBox::isGiftLeft()) return openGift();   // the game has ended in between
    if (DailyChallenge::instance->isRewardDue())       // or a ride, without results
        return DailyChallenge::instance->ShowReward(GUIState::MainMenu);
    if (GameManager::instance->activeFestival != Festival::None && !giftClaimed)
        return GUIManager::instance->showGUI(GUIState::DiwaliRewardPanel);
    if (!isWelcomeBackCheck) restartTask(welcomeBack());
}

// How long the player was away is known as soon as the time is; by then he may look at a prize, or have ridden off.
Task RewardScreens::welcomeBack() {
    co_await until([] { return !QxTimer::Instance().isAwaited() && GUIManager::instance->isScreenFree(); });
    if (GUIManager::instance->guiState != GUIState::MainMenu) co_return;
    if (!std::exchange(isWelcomeBackCheck, true) && WelcomeBackManager::instance->GetValidOffer())
        popups().ActivatePopUp<WelcomeBackPopUp>(Popup::WelcomeBack);
}

void RewardScreens::ShowMysteryBoxPanel() { GUIManager::instance->showGUI(GUIState::TimerMysteryBox); }

void RewardScreens::ShowBoughtBox() {
    MysteryBox::m_transitionfrom = GUIState::Store;
    MysteryBox::m_ChestSource = MysteryBox::eChestSource::SHOP_BOX;
    ShowMysteryBoxPanel();
}

// The free one, as soon as it is ready; else those that he holds. The box and the next wait are saved together.
void RewardScreens::ShowMysteryBox(MysteryBoxTimer* timer) {
    FirebaseAnalyticsManager::SendAnalyticEvent_HomeTap(A_HomeTap::Gift_Box);
    MysteryBox::m_transitionfrom = GUIManager::instance->guiState;
    if (MysteryBoxTimer::GachaLock())
        return data().GetNumOfMysteryBoxCollected() > 0 ? ShowMysteryBoxPanel() : ShowMysterBoxTimerPopup(true);
    MysteryBoxTimer::m_mysteryboxSource = MysteryBoxTimer::MysteryBoxSource::DAILYTIMER;
    MysteryBox::m_ChestSource = MysteryBox::eChestSource::FREE_BOX;
    data().SetTimerMysteryBoxOpenCount(data().GetTimerMysteryBoxOpenCount() + 1);
    data().SetNumOfMysteryBoxCollected(data().GetNumOfMysteryBoxCollected() + 1);
    timer->OnClickTimerMysteryBox();
    data().Save();
    QxAnalyticsManager::SendEvent_RevoruMarvek("Main_Menu", "Free_Safe_Box");
    FirebaseAnalyticsManager::SendAnalyticsEvent_Gift_Box_Collected("TimerBox");
    ShowMysteryBoxPanel();
}

void RewardScreens::ShowMysterBoxTimerPopup(bool activate) {
    if (!activate) return popups().ClosePopup<PopUpMysteryBoxTimer>();
    popups().ActivatePopUp<PopUpMysteryBoxTimer>(Popup::MysteryBoxTimer);
}

void RewardScreens::ShowMysteryBoxRewardPanel() {
    popups().ActivatePopUp<MysteryBoxRewardPanel>(Popup::MysteryBoxReward);
}

bool RewardScreens::isHandingOver() const {
    const auto& wheel = FreeSpinPanel::instance;
    return rewardPopup->object->isActive() || (wheel && wheel->wheel->bIsSpinning());
}

void RewardScreens::ShowRewardPopup(PowerUpDataManager::eRewardType type, int Qty) {
    RewardPopup::instance->ShowReward(type, Qty);
}

// The festival's gift: one box that holds five things.
void RewardScreens::DiwaliRewardClaim() {
    if (giftClaimed) return;
    giftClaimed = true;
    MysteryBox::fillGift();
    data().Save();
    openGift();
}

void RewardScreens::openGift() {
    MysteryBoxTimer::m_mysteryboxSource = MysteryBoxTimer::MysteryBoxSource::DIWALIGIFT;
    MysteryBox::m_ChestSource = MysteryBox::eChestSource::DIWALI_REWARD;
    MysteryBox::m_transitionfrom = GUIState::DiwaliRewardPanel;
    ShowMysteryBoxPanel();
}

void RewardScreens::OnButton_MysteryBox(Ref<Object> box) { ShowMysteryBox(box->get<MysteryBoxTimer>()); }

void RewardScreens::OnButton_FreeSpin() {
    AudioManager::instance->playSoundEffect(SoundEffects::SpinWheelModeTransitionSound);
    GUIManager::instance->showGUI(GUIState::FreeSpin);
    FirebaseAnalyticsManager::SendAnalyticEvent_HomeTap(A_HomeTap::Spin_Wheel);
}

// --- The daily word on the road ---

void RewardScreens::ShowDailyChallengeNotification() {
    if (!GameManager::instance->_gamePaused)   // else the pause page shows them
        popups().ActivatePopUp<PopUpDailyChallengeNotification>(Popup::DailyChallengeNotification)->showLetters();
    if (DailyWord::today().complete()) waitforDailyChallengeCompletePanel();
}

void RewardScreens::waitforDailyChallengeCompletePanel() {
    FirebaseAnalyticsManager::SendAnalyticsEvent_DailyChallenge();
    restartTask(dailyWordComplete());
}

Task RewardScreens::dailyWordComplete() {
    co_await seconds(3);
    co_await until([] { return !GameManager::instance->_gamePaused; });
    if (!GameManager::instance->gameActive) co_return;   // the reward itself comes next
    AudioManager::instance->playSoundEffect(SoundEffects::MissionDone);
    popups().ActivatePopUp<PopUpDailyChallengeNotification>(Popup::DailyChallengeNotification)->showComplete();
}

std::string RewardScreens::CurrentDayReward() const {
    return DailyChallenge::prize(data().GetTotalDaysForDailyChallenge()).picture;
}
