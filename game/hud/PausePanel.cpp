#include "hud/PausePanel.h"

#include "ads/AdMonetizationVariables.h"
#include "ads/VideoOffer.h"
#include "missions/MissionCompletePanel.h"
#include "missions/MissionManager.h"
#include "missions/MissionPopUps.h"
#include "missions/MissionScreens.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "rewards/DailyChallenge.h"
#include "rewards/DailyWord.h"
#include "rewards/RewardPopUps.h"
#include "run/DataManager.h"
#include "run/FirebaseAnalyticsManager.h"
#include "run/GameManager.h"
#include "run/Globals.h"
#include "ui/GUIManager.h"
#include "ui/MessagePopUps.h"
#include "ui/Purchase.h"

#include <algorithm>

COMPONENT(PausePanel);

static constexpr int maxMultiplier = 30;

void PausePanel::onEnable() {
    FirebaseAnalyticsManager::SendAnalyticsEvent_Run_Pause();
    Initialize();
}

void PausePanel::onAppFocus(bool focused) {
    if (focused && object->isActiveInScene()) Initialize();
}

void PausePanel::Initialize() {
    MissionCompletePanel::_Source = MissionCompletePanel::eSourceType::MAINMENU;
    UpdateWidgetPanel();
    UpdateDailyLetters();
    showReward();
    restartTask(countDown());
    callLater(0.2, [this] { CheckForLevelUp(); });
}

// --- Missions ---

void PausePanel::UpdateWidgetPanel() {
    const auto& missions = MissionManager::instance->activeMissions;
    const int level = DataManager::instance->GetProgressionLevel();
    MultiplierSet->text = "x" + std::to_string(std::clamp(level + 1, 0, maxMultiplier));
    nextMultiplier->text = "x" + std::to_string(std::clamp(level + 2, 0, maxMultiplier));

    float progress = 0;
    bool any = false;
    for (int slot = 0; slot < int(rows.size()); ++slot) {
        showMission(slot);
        if (const auto& mission = missions[std::size_t(slot)]) progress += mission->Progress(), any = true;
    }
    missionsGrid->setActive(any);
    m_Progressbar->object->parent()->setActive(any);
    moreMissions->setActive(!any);
    m_Progressbar->value = progress / float(rows.size());
    for (std::size_t i = 0; i < Progress_badges.size(); ++i)
        Progress_badges[i]->sprite = m_Progressbar->value >= badgeThresholds[i] ? "Indian-patch" : "patch_empty";
}

void PausePanel::showMission(int slot) {
    Object& row = *rows[std::size_t(slot)];
    const Ref<Mission> mission = MissionManager::instance->activeMissions[std::size_t(slot)];
    row.setActive(mission);
    if (!mission) return;

    const bool done = mission->IsCompleted(), byVideo = slot == MissionManager::instance->currAdButton;
    const int goal = std::max(mission->missionGoal, 1),
              reached = done ? goal : std::clamp(mission->CurrentProgress, 0, goal);
    row.get<Sprite>()->sprite = done ? "card_done" : "card";
    row.child("Icon")->get<Sprite>()->sprite = done ? "Indian-patch" : mission->iconImage;
    row.child("Bar")->get<ProgressBar>()->value = float(reached) / float(goal);
    row.child("Bar/Text")->get<Label>()->text = std::to_string(reached) + "/" + std::to_string(goal);
    row.child("Done")->setActive(done);
    row.child("Skip")->setActive(!done && !byVideo);
    row.child("Skip/Text")->get<Label>()->text = std::to_string(MissionScreens::instance->GetSkipCost());
    row.child("Video")->setActive(!done && byVideo);
}

void PausePanel::BuyMission(int slot) {
    const DataManager& data = *DataManager::instance;
    const int price = MissionScreens::instance->GetSkipCost();
    if (!buy({price}, "Mission", [&] { SkipMission(slot); })) return;
    const Ref<Mission> next = MissionManager::instance->activeMissions[std::size_t(slot)];
    QxAnalyticsManager::SendEvent_RevoruMarvek("Mission_Skip", std::to_string(data.GetProgressionLevel() + 1),
                                               Flow::Sink, price, Money::Coins, data.GetTotalCoins(),
                                               {next ? next->id : ""});
}

void PausePanel::OnButton_AD(int slot) {
    offerVideo(AdMonetizationVariables::MISSION_SKIP, 1, [self = Ref<PausePanel>(this), slot](bool earned) {
        if (earned && self) self->SkipMission(slot);
    });
}

void PausePanel::SkipMission(int slot) {
    const Ref<Mission> mission = MissionManager::instance->activeMissions[std::size_t(slot)];
    ++DataManager::instance->TotalSkippedMission;
    mission->MarkCompleteStatus(true);
    MissionManager::instance->MissionComplete(*mission);
    UpdateWidgetPanel();
    CheckForLevelUp();
    FirebaseAnalyticsManager::SendAnalyticsEvent_MissionSkip(slot, "pause");
}

void PausePanel::CheckForLevelUp() {
    PopupManager& popups = *PopupManager::GetInstance();
    if (!MissionManager::instance->IsLevelUp() || popups.GetPopup<LevelUpPopup>()) return;
    FirebaseAnalyticsManager::SendAnalyticsEvent_LevelUp();
    MissionManager::LoadMissionCompletePanel = false;
    popups.ClosePopup<PopUpMissionNotification>();
    popups.ActivatePopUp<LevelUpPopup>(Popup::LevelUp);
}

// --- The daily word ---

void PausePanel::UpdateDailyLetters() {
    const DailyWord word = DailyWord::today();
    m_CompleteChallengeIn->text = Globals::GetText(word.complete() ? "DC_Wait_State" : "DC_Time_State");
    m_ProgressText->text = std::to_string(word.found()) + "/" + std::to_string(word.letters.size());
    (word.complete() ? DailyWord{DailyChallenge::instance->NextDayWord(), ""} : word).showIn(*LetterGrid);
}

void PausePanel::showReward() {
    const int days = DataManager::instance->GetTotalDaysForDailyChallenge();
    Reward_safebox->setActive(days == 0);
    Reward_coin->setActive(days >= 1 && days <= 3);
    Reward_superbox->setActive(days >= 4);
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
