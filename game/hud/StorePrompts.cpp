#include "hud/StorePrompts.h"

#include "hud/RevivePanel.h"
#include "run/GameManager.h"
#include "ui/GUIManager.h"
#include "ui/StorePanel.h"

COMPONENT(popUpAction);
COMPONENT(BuyCoinsPopUp);
COMPONENT(RevivePopUp);

void popUpAction::Yes_btn() {
    _Click = _clikListener;
    if (No_Go) No_Go->setActiveWithChildren(false);
    No_btn();
}

void popUpAction::No_btn() {
    if (popup_GO) popup_GO->setActiveWithChildren(false);
}

void BuyCoinsPopUp::OnButton_Yes() {
    GUIManager& gui = *GUIManager::instance;
    if (gui.guiState == GUIState::MissionComplete) {
        gui.CallBack_Object = gui.missionCompletedPanel;
    } else if (gui.guiState == GUIState::Pause && gui.pausePanel->isActive()) {
        gui.CallBack_Object = gui.pausePanel;
        gui.TogglePauseMenu(false);
    }
    gui.activateObject(gui.CharacterSelectionPanel, false);
    gui.activateObject(gui.missionCompletedPanel, false);
    if (gui.guiState != GUIState::Store && !gui.storePanel->isActive()) gui.showGUI(GUIState::Store);
    StorePanel::_estore = StorePanel::eStore::COINS;
}

void RevivePopUp::OnButton_Yes() {
    GUIManager& gui = *GUIManager::instance;
    gui.isReviveUsed = true;
    gui.ToggleRevivePanel(false);
    gui.CallBack_Object = gui.revivePanel;
    gui.ShowStoreNaans_Revive();
}

void RevivePopUp::OnButton_No() {
    GUIManager::instance->ToggleRevivePanel(false);
    GameManager::instance->ResetToRevive();
}
