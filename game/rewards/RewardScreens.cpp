#include "rewards/RewardScreens.h"

#include "rewards/MysteryBox.h"
#include "rewards/RewardPopUps.h"
#include "run/DataManager.h"
#include "run/FirebaseAnalyticsManager.h"
#include "ui/GUIClickEventReceiver.h"

COMPONENT(RewardScreens);

static const ClickActions actions{
    {ClickType::OnClickTimerMysteryBox,
     [](auto& box) { RewardScreens::instance->ShowMysteryBox(box.template get<MysteryBoxTimer>()); }},
    {ClickType::mysteryBoxTimerPopupDisable, [](auto&) { RewardScreens::instance->ShowMysterBoxTimerPopup(false); }},
};

void RewardScreens::ShowMysteryBox(MysteryBoxTimer*) {
    FirebaseAnalyticsManager::SendAnalyticEvent_HomeTap(A_HomeTap::Gift_Box);
    ShowMysterBoxTimerPopup(true);
}

void RewardScreens::ShowMysterBoxTimerPopup(bool activate) {
    PopupManager& popups = *PopupManager::GetInstance();
    if (!activate) return popups.ClosePopup<PopUpMysteryBoxTimer>();
    popups.ActivatePopUp<PopUpMysteryBoxTimer>(Popup::MysteryBoxTimer);
}

Ref<PopUpDailyChallengeNotification> RewardScreens::ShowDailyChallengeNotification() {
    return PopupManager::GetInstance()->ActivatePopUp<PopUpDailyChallengeNotification>(
        Popup::DailyChallengeNotification);
}

void RewardScreens::waitforDailyChallengeCompletePanel() {
    FirebaseAnalyticsManager::SendAnalyticsEvent_DailyChallenge();
    startTask(dailyWordComplete());
}

Task RewardScreens::dailyWordComplete() {
    co_await seconds(3);
    const auto notice = ShowDailyChallengeNotification();
    notice->DailyChallengeComplete_text->object->setActive(true);
    notice->DailyChallengeCurrentReward_Tex->sprite = CurrentDayReward();
    notice->DailyChallenge_CalenderIcon->setActive(false);
    for (Object* letter : notice->DailyChallengeGrid->child(std::size_t{0})->children()) letter->setActive(false);
}

std::string RewardScreens::CurrentDayReward() const {
    const int days = DataManager::instance->GetTotalDaysForDailyChallenge();
    return days <= 0 ? "safe" : days < 4 ? "bag" : "safeBox_silver";
}
