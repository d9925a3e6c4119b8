#include "intro/PopUpSkipFTUE.h"

#include "base/FirebaseAnalyticsManager.h"
#include "boss/AIManager.h"
#include "hud/TopLeftPanel.h"
#include "run/GameManager.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/TutorialTrigger.h"

COMPONENT(PopUpSkipFTUE);

void PopUpSkipFTUE::OnClick_No() {
    PopupManager::GetInstance()->ClosePopup<PopUpSkipFTUE>();
    GameManager::instance->pauseGame(false, true, false);
    TopLeftPanel::instance->CloseSkipPopUp();
}

void PopUpSkipFTUE::OnClick_Yes() {
    OnClick_No();
    TutorialTrigger::endLesson();
    TopLeftPanel::instance->skipFtueParticle->setActive(true);   // hides that the road changes
    GameManager::instance->enemy->StartRun();
    SkipChunk();
    FirebaseAnalyticsManager::SendAnalyticEvent_FTUE(A_TutorialStage::Skip);
}

// An ordinary ride begins below the hero, wherever he is just now. The player has time to see that.
void PopUpSkipFTUE::SkipChunk() {
    InfiniteObjectGenerator& road = *InfiniteObjectGenerator::instance;
    road.reset();
    road.showStartupObjects();
    road.spawnObjectRun();
    GameManager::instance->ClearFrontObstacles();
}
