#include "rewards/DailyChallengePanel.h"

#include "rewards/DailyWord.h"
#include "run/Globals.h"
#include "ui/MainMenuPanel.h"

COMPONENT(DailyRewardSubPanel);
COMPONENT(DailyChallengePanel);

void DailyChallengePanel::onEnable() {
    const DailyWord word = DailyWord::today();
    word.showIn(*letters);
    caption->text = Globals::GetText(word.complete() ? "DC_Wait_State" : "DC_Time_State");
    startTask(countDown());
    MenuBadges::wordSeen = true;   // the menu's badge has done its duty
}

Task DailyChallengePanel::countDown() {
    for (;; co_await realSeconds(1)) timeLeft->text = DailyWord::timeLeft();
}
