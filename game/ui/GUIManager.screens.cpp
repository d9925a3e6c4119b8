// From screen to screen.
#include "ui/GUIManager.h"
#include "hud/InGameRightPanel.h"
#include "hud/MissionCompletePanel.h"
#include "hud/PopupManager.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "progression/LevelUpManager.h"
#include "progression/MissionManager.h"
#include "progression/MysteryBox.h"
#include "run/DataManager.h"
#include "run/GameManager.h"
#include "run/Globals.h"
#include "run/PlayerController.h"
#include "ui/AudioManager.h"
#include "ui/ConfirmPopUps.h"
#include "ui/StorePanel.h"
#include "ui/UIManager.h"
#include "world/InfiniteObjectManager.h"

void GUIManager::showGUI(GUIState state) {
    UIManager::Instance()->SetActiveBlackTilt(true);
    switch (state) {
        case GUIState::MainMenu: toMainMenu(); break;
        case GUIState::InGame: toInGame(); break;
        case GUIState::EndGame: toEndGame(); break;
        case GUIState::Store: toStore(); break;
        case GUIState::Stats: toStats(); break;
        case GUIState::Pause: toPause(); break;
        case GUIState::Missions: toMissions(); break;
        case GUIState::Settings: toSettings(); break;
        case GUIState::MissionComplete: toMissionComplete(); break;
        case GUIState::LevelUp: toLevelUp(); break;
        case GUIState::LevelNext: toLevelNext(); break;
        case GUIState::Upgrade: toUpgrade(); break;
        case GUIState::BadgeUnlock: hide(endGamePanel); break;
        case GUIState::CharacterSelection: hide(mainMenuPanel), hide(pausePanel), show(CharacterSelectionPanel); break;
        case GUIState::DailyChallenge:
            hide(MysteryBoxPanel), hide(mainMenuPanel), show(DailyChallengePanelObj), hideOnly(pausePanel);
            break;
        case GUIState::GPGSPanelOpen:
            hide(AboutUsPanel), hide(mainMenuPanel), hideOnly(settingsPanel), show(GPGSPanel), hideOnly(pausePanel);
            break;
        case GUIState::DiwaliRewardPanel: hide(mainMenuPanel), show(DiwaliRewardPanel); break;
        case GUIState::FreeSpin: toFreeSpin(); break;
        case GUIState::SpecialPowerUp: toSpecialPowerUp(); break;
        default: break;   // the others have their panels shown by whoever enters them
    }
    guiState = state;
}

void GUIManager::activateObject(Object* target, bool activate) {
    if (!target) return;
    target->setActiveWithChildren(activate);
    if (activate && target == mainMenuPanel) GameStarted = false, guiState = GUIState::MainMenu;
}

void GUIManager::showOnly(Object* panel) {
    if (panel) panel->setActive(true);
}

void GUIManager::hideOnly(Object* panel) {
    if (panel) panel->setActive(false);
}

void GUIManager::hideStartButtons() {
    for (Object* button : {inGameRightPanel_MegaHeadStart.get(), inGameRightPanel_HeadStart.get(),
                           inGameRightPanel_ScoreBooster.get(), inGameRightPanel_Hoverboard.get()})
        hide(button);
}

void GUIManager::toMainMenu() {
    guiState = GUIState::MainMenu;
    UIManager::Instance()->SetActiveBlackTilt(false);
    AudioManager& audio = *AudioManager::instance;
    if (dataManager->getMusicState()) audio.playBackgroundMusic(true, audio.backgroundMusic_Menu, audio.musicVolume);
    MysteryBox::m_transitionfrom = GUIState::None;
    GameStarted = false;
    if (const auto hero = PlayerController::instance) {
        hero->ActivateDrones(false);
        hero->ActivateSleigh(false);
        hero->ActivateHoverBoard(false);
    }
    hideOnly(specialPowerUpPanel), hideOnly(pausePanel), hideOnly(inGameLeftPanel), hideOnly(AboutUsPanel);
    hide(endGamePanel), hide(MysteryBoxPanel);
    ToggleRevivePanel(false);
    show(mainMenuPanel);
    hideStartButtons();
    if (InGameRightPanel::instance) InGameRightPanel::instance->DisableAll();

    if (missionManager->IsLevelUp() && missionManager->maxLevel >= dataManager->GetProgressionLevel() + 2) {
        MissionCompletePanel::_Source = MissionCompletePanel::eSourceType::MAINMENU;
        showGUI(GUIState::MissionComplete);
    }
}

void GUIManager::toInGame() {
    runBooked = false;
    hide(endGamePanel), hide(mainMenuPanel);
    showOnly(inGameLeftPanel), showOnly(pauseButton);
    UIManager::Instance()->SetActiveBlackTilt(false);
}

void GUIManager::toEndGame() {
    const GUIState left = guiState;
    _score = 0;
    hide(DailyChallengeRewardPanel);
    HideMysteryBoxPanel();

    const auto write = [](Label* label, int value) {
        if (label) label->text = std::to_string(value);
    };
    write(endGameScore, dataManager->getScore(false));
    write(endGameCoins, dataManager->levelCoins);
    write(endGamePremiumCoins, dataManager->levelPremiumCoins);
    write(endGameTotalCoins, dataManager->GetTotalCoinsFromPref());
    bookRun();
    fillMissionRows(endGameActiveMissions);

    hide(missionCompletedPanel);
    hide(endGamePanel), show(endGamePanel);   // hidden first, so that it begins anew
    if (left == GUIState::InGame) {
        hideStartButtons();
        InGameRightPanel::instance->DisableAll();
    }
    if (!dataManager->isHighScore) hide(Highscore);
    bStoreFromEndGameScreen = true;
    gameManager->Revive_Used = 0;
}

static void reportRun(const DataManager& data) {
    const std::vector<std::string> figures = {std::to_string(data.getScore(false)),
                                              std::to_string(data.GetReviveCount()),
                                              "",
                                              QxAnalyticsManager::LastCollidedObstacleName,
                                              std::to_string(data.GetActiveDailyChallengePickedUpWord().size()),
                                              std::to_string(GameManager::TotalGamesPlayed)};
    QxAnalyticsManager::SendEvent_RevoruMarvek("Run_Complete", std::to_string(data.GetProgressionLevel() + 1),
                                               Flow::Source, data.levelCoins, Money::Coins, data.GetTotalCoins(),
                                               figures);
}

// The results come back after each visit to the store; the ride counts once.
void GUIManager::bookRun() {
    if (std::exchange(runBooked, true)) return;
    dataManager->UpdateLongestRun(dataManager->getHighScore());
    dataManager->UpdateTotalDistanceCovered(dataManager->getScore(false));
    dataManager->UpdateOnlyDistance(dataManager->GetRunDistance());
    reportRun(*dataManager);
}

void GUIManager::toStore() {
    guiState = GUIState::Store;
    hide(missionCompletedPanel), hideOnly(specialPowerUpPanel);
    show(storePanel);
    hide(mainMenuPanel), hide(endGamePanel);
    HideMysteryBoxPanel();
    if (StorePanel::_estore == StorePanel::eStore::NONE) StorePanel::_estore = StorePanel::eStore::COINS;
}

void GUIManager::toStats() {
    if (statsHighScore) statsHighScore->text = std::to_string(dataManager->getHighScore());
    if (statsCoins) statsCoins->text = std::to_string(dataManager->GetTotalCoins());
    if (statsPlayCount) statsPlayCount->text = std::to_string(dataManager->getPlayCount());
}

void GUIManager::toPause() { fillMissionRows(pauseMenuActiveMissions); }

// As many rows as there are missions.
void GUIManager::fillMissionRows(std::vector<AciveMissionDetails>& rows) {
    for (std::size_t i = 0; i < rows.size(); ++i) {
        auto& row = rows[i];
        const auto mission = i < missionManager->activeMissions.size() ? missionManager->activeMissions[i] : nullptr;
        row.description->object->parent()->setActive(mission);
        if (!mission) continue;
        if (row.title) row.title->text = mission->missionName;
        row.description->text = mission->IsCompleted()
                                    ? mission->MissionDes_NonConcatinate + ": " + Globals::GetText("Completed") + "!"
                                    : mission->completeMissionDescription;
        if (row.Icon) row.Icon->sprite = mission->IsCompleted() ? "Indian-patch" : mission->iconImage;
        if (row.BaseIcon) row.BaseIcon->sprite = mission->iconBaseImage;
    }
}

void GUIManager::toMissions() {
    ShowMissionsPanel();
    hide(mainMenuPanel);
}

void GUIManager::ShowMissionsPanel() { show(missionsPanel); }

void GUIManager::toSettings() {
    if (PopupManager::GetInstance()->blocks()) return;
    hide(AboutUsPanel), hide(CreditsPanel);
    hideOnly(mainMenuPanel);
    show(settingsPanel);
    hideOnly(pausePanel);
}

void GUIManager::toMissionComplete() {
    guiState = GUIState::MissionComplete;
    hideStartButtons();
    hideOnly(inGameLeftPanel);
    hide(levelUpPanel), hide(MysteryBoxPanel);
    show(missionCompletedPanel);
    hide(mainMenuPanel), hide(endGamePanel);

    missionManager->collectStars();
    for (std::size_t i = 0; i < missionCompletionMissions.size(); ++i) {
        auto& row = missionCompletionMissions[i];
        const auto mission = i < missionManager->activeMissions.size() ? missionManager->activeMissions[i] : nullptr;
        row.description->object->parent()->setActive(mission);
        if (mission) fillMissionRow(row, *mission);
    }
    updateStarsGrid(missionCompletedStars, LevelUpManager::GetNumberOfStarsRequiredforCurrenLevel(),
                    dataManager->GetStarCount());
    if (missionCompletedScore) missionCompletedScore->text = std::to_string(dataManager->GetTotalCoins());
    if (missionCompletedCurrentLevel)
        missionCompletedCurrentLevel->text = std::to_string(std::clamp(dataManager->GetProgressionLevel() + 2, 0, 50));
}

void GUIManager::fillMissionRow(CompletedMissionDetails& row, Mission& mission) {
    const bool completed = mission.IsCompleted();
    row.description->text = mission.MissionDes_NonConcatinate;
    row.baseIcon->sprite = completed ? "Indian-patch" : mission.iconBaseImage;
    row.checkMark->object->setActive(completed);
    row.SkipButton->setActive(!completed);
    row.SkipButtonCost->text = std::to_string(GetSkipCost());
    if (!row.grid) return;
    for (std::size_t star = 0; star < row.grid->children().size(); ++star) {
        Object* cell = row.grid->child(star);
        cell->setActive(int(star) <= int(mission.difficulty));
        cell->get<Sprite>()->sprite = completed ? "star" : "star_empty";
    }
}

void GUIManager::toLevelUp() {
    hide(missionCompletedPanel);
    show(levelUpPanel);
    hide(BadgePanel);
    if (levelUpRewardAmount) levelUpRewardAmount->text = std::to_string(LevelUpManager::GetBonusCoinsForCurrentLevel());
    updateStarsGrid(levelUpStars, LevelUpManager::GetNumberOfStarsRequiredforCurrenLevel(),
                    dataManager->GetStarCount());
}

void GUIManager::toLevelNext() {
    hide(levelUpPanel);
    show(nextLevelPanel);
    updateStarsGrid(levelNextStars, LevelUpManager::GetNumberOfStarsRequiredforCurrenLevel(),
                    dataManager->GetStarCount());
    const std::string level = std::to_string(dataManager->GetProgressionLevel() + 1);
    const std::string word = Globals::GetText("Level_Small");
    const bool secondLanguage = dataManager->getLanguage() == int(LanguageSelectionType::Arabic);
    if (levelNextCurrentLevel) levelNextCurrentLevel->text = secondLanguage ? level + " " + word : word + " " + level;
    if (levelNextScore) levelNextScore->text = std::to_string(dataManager->GetTotalCoins());
}

void GUIManager::toUpgrade() {
    showUpgradesScreen();
    if (upgradeScreenScore) upgradeScreenScore->text = std::to_string(dataManager->GetTotalCoins());
}

void GUIManager::showUpgradesScreen() {
    hide(mainMenuLeftPanel), hide(mainMenuPanel);
    show(upgradesPanel);
}

void GUIManager::toFreeSpin() {
    for (Object* panel :
         {missionCompletedPanel.get(), storePanel.get(), DailyChallengePanelObj.get(), mainMenuPanel.get()})
        hideOnly(panel);
    showOnly(freeSpinPanel);
}

void GUIManager::toSpecialPowerUp() {
    UIManager::Instance()->SetActiveBlackTilt(false);
    hideOnly(mainMenuPanel), hideOnly(MysteryBoxPanel);
    showOnly(specialPowerUpPanel);
}

// --- Reward boxes and the daily word's reward ---

void GUIManager::ShowMysteryBoxPanel() {
    leaveForReward();
    show(MysteryBoxPanel);
}

void GUIManager::ShowDailyChallengeRewardPanel() {
    leaveForReward();
    show(DailyChallengeRewardPanel);
}

void GUIManager::leaveForReward() {
    hide(levelUpPanel), hideOnly(inGameLeftPanel);
    UIManager::Instance()->SetActiveBlackTilt(false);
    PopupManager::GetInstance()->ClosePopup<::RateUsPanel>();
    hide(BadgePanel), hide(missionCompletedPanel), hide(storePanel);
}

// The boxes that the player holds stay his; only the run's own count ends.
void GUIManager::HideMysteryBoxPanel() {
    InfiniteObjectManager::instance->mysterybox_SpawnCount = 0;
    hide(MysteryBoxPanel), hide(levelUpPanel);
    hideOnly(inGameLeftPanel);
    hide(BadgePanel);
}

void GUIManager::HideDailyChallengeRewardPanel() {
    hide(DailyChallengeRewardPanel), hide(levelUpPanel);
    hideOnly(inGameLeftPanel);
    hide(BadgePanel);
}

void GUIManager::HideMissionCompletePanel(bool activate) { activateObject(missionCompletedPanel, activate); }

// --- Stars and prices ---

// Up to five stars stand in one row, more in two.
void GUIManager::updateStarsGrid(Object* goGrid, int levelStars, int earnedStars) {
    if (!goGrid) return;
    const int upper = levelStars <= 5 ? levelStars : (levelStars + 1) / 2;
    for (int row = 0, first = 0; row < 2; first = upper, ++row) {
        Object* cells = goGrid->child(std::size_t(row));
        const int inRow = row == 0 ? upper : levelStars - upper;
        cells->setActive(inRow > 0);
        for (int i = 0; i < int(cells->children().size()); ++i) {
            Object* cell = cells->child(std::size_t(i));
            cell->setActive(i < inRow);
            cell->get<Sprite>()->sprite = first + i < earnedStars ? "star" : "star_empty";
            updatestargridSize(cell->get<Sprite>());
        }
        cells->get<Grid>()->reposition();
    }
}

void GUIManager::updatestargridSize(Sprite* sprite) {
    if (sprite->sprite == "star") sprite->size = {172, 172};
    if (sprite->sprite == "star_empty") sprite->size = {116, 112};
}

// A price from afar may be wrong, but skipping never pays the player.
int GUIManager::GetSkipCost() {
    return std::max(0, gameManager->MissionSkipBasePrice +
                           gameManager->MissionSkipDifference * (dataManager->GetMissionSetCount() - 1));
}
