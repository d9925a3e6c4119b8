#include "rewards/DailyChallengePanel.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "rewards/DailyChallenge.h"
#include "rewards/DailyWord.h"
#include "ui/MainMenuPanel.h"

COMPONENT(DailyRewardSubPanel);
COMPONENT(DailyChallengePanel);

using Status = DailyRewardSubPanel::PanelStatus;

void DailyRewardSubPanel::UpdatePanelData(PanelStatus status) {
    const bool won = status == PanelStatus::CLAIMED,
               today = status == PanelStatus::UNLOCKED || status == PanelStatus::FINISHED;
    get<Sprite>()->sprite = won ? "card_done" : today ? "Gold" : "card";
    const DailyChallenge::Prize& prize = DailyChallenge::prize(DayNumber);
    m_RewardSprite->sprite = prize.picture;
    m_RewardValue->text = std::to_string(prize.reward.amount);
    m_Tick->setActive(won);
}

// Before today: won. Today's own is won as soon as its reward was given.
Status DailyChallengePanel::statusOf(int day) {
    const int today = DailyChallenge::today(DataManager::instance->GetTotalDaysForDailyChallenge());
    if (day != today) return day < today ? Status::CLAIMED : Status::LOCKED;
    if (!DailyWord::today().complete()) return Status::UNLOCKED;
    return DailyChallenge::instance->isRewardDue() ? Status::FINISHED : Status::CLAIMED;
}

void DailyChallengePanel::onCreate() { DailyChallenge::instance->onNewDay.add(this, &DailyChallengePanel::show); }

void DailyChallengePanel::onEnable() {
    show();
    MenuBadges::wordSeen = true;
}

void DailyChallengePanel::show() {
    const DailyWord word = DailyWord::today();
    if (word.complete())
        DailyWord{DailyChallenge::instance->NextDayWord(), ""}.showIn(*letters);
    else
        word.showIn(*letters);
    words->text = Globals::GetText(word.complete() ? "UI_Tomorrows_Word" : "UI_Find_Letters");
    caption->text = Globals::GetText(word.complete() ? "DC_Wait_State" : "DC_Time_State");
    for (DailyRewardSubPanel* day : m_DailyRewardSubPanelList) day->UpdatePanelData(statusOf(day->DayNumber));
}

void DailyChallengePanel::onFrame() { timeLeft->text = DailyWord::timeLeft(); }
