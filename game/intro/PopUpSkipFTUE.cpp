#include "intro/PopUpSkipFTUE.h"

#include "hud/TopLeftPanel.h"
#include "run/DataManager.h"
#include "run/FirebaseAnalyticsManager.h"
#include "run/GameManager.h"

COMPONENT(PopUpSkipFTUE);

void PopUpSkipFTUE::OnClick_No() {
    PopupManager::GetInstance()->ClosePopup<PopUpSkipFTUE>();
    GameManager::instance->pauseGame(false, true, false);
    TopLeftPanel::instance->CloseSkipPopUp();
}

void PopUpSkipFTUE::OnClick_Yes() {
    OnClick_No();
    GameManager::instance->showTutorial = false;
    DataManager::instance->setTutorialState(false);
    FirebaseAnalyticsManager::SendAnalyticEvent_tutorial_complete();
    FirebaseAnalyticsManager::SendAnalyticEvent_FTUE(A_TutorialStage::Skip);
}
