#include "ui/GUIManager.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "base/LocalizationXML.h"
#include "hud/EndGamePanel.h"
#include "hud/RevivePanel.h"
#include "missions/MissionScreens.h"
#include "rewards/RewardScreens.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "social/SocialScreens.h"
#include "ui/ConfirmPopUps.h"
#include "ui/GUIClickEventReceiver.h"
#include "ui/MainMenuPanel.h"
#include "ui/MessagePopUps.h"
#include "ui/TooEarly.h"
#include "ui/UIManager.h"

#include <algorithm>

COMPONENT(GUIManager);

namespace {

PopupManager& popups() { return *PopupManager::GetInstance(); }

// Opens a popup, or closes all of its kind.
template<class T> Ref<T> toggle(Popup popup, bool activate) {
    if (activate) return popups().ActivatePopUp<T>(popup);
    popups().ClosePopup<T>();
    return nullptr;
}

}   // namespace

void GUIManager::onStart() { startTask(LoadUI()); }

// The texts come first; then the road may stand in the picture before the menu does.
Task GUIManager::LoadUI() {
    if (!LocalizationXML::isXMLDone) co_await nextFrame();
    co_await nextFrame();
    if (listener) listener->setEnabled(true);
    co_await nextFrame();
    GameManager::instance->startGame(false);
}

// --- Pages ---

const Page* GUIManager::pageOf(GUIState state) const {
    const auto page = std::ranges::find(pages, state, &Page::state);
    return page == pages.end() ? nullptr : &*page;
}

Object* GUIManager::panel(GUIState state) const {
    const Page* page = pageOf(state);
    return page ? page->panel.get() : nullptr;
}

// A popup wants to be read; or what a ride has finished and won is shown before its results.
static bool somethingComesFirst(GUIState state) {
    if (state == GUIState::Settings) return popups().blocks();
    return state == GUIState::EndGame &&
           (MissionScreens::instance->showFinishedSet(MissionCompletePanel::eSourceType::INGAME) ||
            RewardScreens::instance->comeFirst());
}

void GUIManager::showGUI(GUIState state) {
    if (state == GUIState::EndGame) {
        popups().closeNotices();
        trail.clear();   // what comes first leads on to the results
    }
    if (somethingComesFirst(state)) return;
    guiState = state;
    const Page* page = pageOf(state);
    UIManager::Instance()->SetActiveBlackTilt(!page || !page->bright);
    if (page) show(*page);
    if (state == GUIState::MainMenu) enterMainMenu();
}

void GUIManager::open(Object* page) {
    const auto known = std::ranges::find(pages, Ref<Object>(page), &Page::panel);
    if (page && known != pages.end()) return showGUI(known->state);
    guiState = GUIState::None;
    if (!page) UIManager::Instance()->SetActiveBlackTilt(false);
    show({.panel = page});
}

// One at a time. The one that is shown already begins anew.
void GUIManager::show(const Page& page) {
    remember(page);
    if (shown) shown->setActive(false);
    if (page.panel != shown) TooEarly::guard();
    shown = page.panel;
    if (shown) shown->setActive(true);
}

// --- The way back ---

// Below all others: what the ride has come to.
static bool isHome(const Page& page) {
    using enum GUIState;
    return !page.panel || page.state == MainMenu || page.state == InGame || page.state == Pause ||
           page.state == EndGame;
}

// No page stands in it twice: whoever goes to and fro between two finds a short way home.
void GUIManager::remember(const Page& page) {
    if (isHome(page)) return trail.clear();
    std::erase_if(trail, [&](const Page& other) { return other.passing || other.panel == page.panel; });
    trail.push_back(page);
}

void GUIManager::goBack() {
    if (!trail.empty()) trail.pop_back();
    trail.empty() ? goHome() : open(trail.back().panel);
}

// Wherever the player has been meanwhile, a ride waits for him.
void GUIManager::goHome() {
    GameManager& game = *GameManager::instance;
    if (game.isReviveUsed) return game.sRevivePanel_Show();
    if (game.gameActive) return game.pauseGame(true, true, false);
    showGUI(GameStarted ? GUIState::EndGame : GUIState::MainMenu);
}

// --- From page to ride, and back ---

void GUIManager::OnButton_Play() {
    const GameManager& game = *GameManager::instance;
    const bool resultsWait = game.isOver && EndGamePanel::countedRun != DataManager::instance->RunNumber;
    if (game.rideWaits() || resultsWait) return goHome();
    GameStarted ? GameManager::instance->restartGame(true) : MainMenuPanel::startRunFromMenu();
}

// No run goes on, and what it has earned may still have to be shown.
void GUIManager::enterMainMenu() {
    if (std::exchange(GameStarted, false)) popups().closeNotices();
    if (const auto hero = PlayerController::instance) {
        hero->ActivateDrones(false);
        hero->ActivateSleigh(false);
        hero->ActivateHoverBoard(false);
    }
    ToggleRevivePanel(false);
    hideRideButtons();

    // Each of them may lead on to a page of its own.
    MissionScreens::instance->showFinishedSet(MissionCompletePanel::eSourceType::MAINMENU);
    if (guiState == GUIState::MainMenu) RewardScreens::instance->greet();
    if (guiState == GUIState::MainMenu) SocialScreens::instance->ShowFackLoginGift();
}

// --- Messages ---

bool GUIManager::isScreenFree() const {
    return shown && popups().isEmpty() && !RewardScreens::instance->isHandingOver();
}

bool GUIManager::isPrizeShown() const {
    const Page* page = pageOf(guiState);
    return (page && page->passing) || RewardScreens::instance->isHandingOver();
}

void GUIManager::message(const std::string& key) {
    ShowFullyUpgradePopup(true);
    fullyUpgradePopUp->m_desc->text = Globals::GetText(key);
}

// Shown at once, also over another one.
void GUIManager::ShowFullyUpgradePopup(bool activate) {
    fullyUpgradePopUp = toggle<FullyUpgradePopUp>(Popup::FullyUpgrade, activate);
    if (fullyUpgradePopUp) fullyUpgradePopUp->object->setActive(true);
}

void GUIManager::EnableBlockerPopup(bool enabled) {
    GUIClickEventReceiver::enableGameBlockerPopup = enabled;
    toggle<PopUpPleaseWait>(Popup::PleaseWait, enabled);
}

void GUIManager::ShowMainMenuPopUp() {
    if (!popups().blocks()) toggle<MainMenuPopUp>(Popup::MainMenu, true);
}

void GUIManager::ShowMissionNotification(const std::string& text, const std::string& done) {
    const auto notice = toggle<PopUpMissionNotification>(Popup::MissionNotification, true);
    notice->missionNotificationText->text = text;
    notice->tick->setActive(!done.empty());
    if (!done.empty()) notice->picture->sprite = done;
}

void GUIManager::ToggleRevivePanel(bool flag) {
    GameManager::instance->isReviveActive = flag;
    if (flag) popups().ClosePopup<PopUpMissionNotification>();
    toggle<RevivePanel>(Popup::Revive, flag);
}
