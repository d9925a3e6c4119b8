#include "hud/PausePanel.h"

#include "base/DataManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "hud/TopLeftPanel.h"
#include "missions/MissionPopUps.h"
#include "missions/MissionScreens.h"
#include "rewards/DailyChallenge.h"
#include "rewards/DailyWord.h"
#include "rewards/RewardPopUps.h"
#include "run/GameManager.h"
#include "ui/GUIManager.h"
#include "ui/MessagePopUps.h"

COMPONENT(PausePanel);

// One may be found in the very moment of the pause.
void PausePanel::onCreate() { DailyWord::onLetter.add(this, &PausePanel::UpdateDailyLetters); }

void PausePanel::onEnable() {
    PopupManager::GetInstance()->closeNotices();
    TopLeftPanel::skipFTUEOnce = false;
    FirebaseAnalyticsManager::SendAnalyticsEvent_Run_Pause();
    Initialize();
}

void PausePanel::onAppFocus(bool focused) {
    if (focused && object->isActiveInScene()) Initialize();
}

void PausePanel::Initialize() {
    UpdateDailyLetters();
    showReward();
    restartTask(countDown());
    callLater(0.2, [] { MissionScreens::instance->CheckForLevelUp(); });
}

// --- The daily word ---

void PausePanel::UpdateDailyLetters() {
    const DailyWord word = DailyWord::today();
    m_CompleteChallengeIn->text = Globals::GetText(word.complete() ? "DC_Wait_State" : "DC_Time_State");
    m_ProgressText->text = std::to_string(word.found()) + "/" + std::to_string(word.letters.size());
    (word.complete() ? DailyWord{DailyChallenge::instance->NextDayWord(), ""} : word).showIn(*LetterGrid);
}

void PausePanel::showReward() {
    const Reward& reward = DailyChallenge::prize(DataManager::instance->GetTotalDaysForDailyChallenge()).reward;
    const bool isBox = reward.type == Reward::MYSTERY_BOX;
    Reward_coin->setActive(!isBox);
    Reward_safebox->setActive(isBox && reward.amount == 1);
    Reward_superbox->setActive(isBox && reward.amount > 1);
}

Task PausePanel::countDown() {
    for (;; co_await realSeconds(1)) m_TimeLeft->text = DailyWord::timeLeft();
}

// --- Ways on ---

void PausePanel::OnButton_Resume() {
    GameManager& game = *GameManager::instance;
    PopupManager::GetInstance()->ClosePopup<PopUpMissionNotification>();
    if (PopupManager::GetInstance()->blocks()) return;
    game.pauseGame(false, true, true);
}

void PausePanel::OnButton_MainMenu() { GUIManager::instance->ShowMainMenuPopUp(); }
void PausePanel::OnButton_Settings() { GUIManager::instance->showGUI(GUIState::Settings); }
void PausePanel::OnMissionInfoBtn() {
    PopupManager::GetInstance()->ActivatePopUp<PopUpMissionInfo>(Popup::MissionInfo);
}
