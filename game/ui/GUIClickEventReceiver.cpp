#include "ui/GUIClickEventReceiver.h"

#include "base/Globals.h"
#include "hud/EndGamePanel.h"
#include "hud/PausePanel.h"
#include "hud/TopLeftPanel.h"
#include "plugins/core/Deployment.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "run/GameManager.h"
#include "ui/AudioManager.h"
#include "ui/ConfirmPopUps.h"
#include "ui/GUIManager.h"
#include "ui/MainMenuPanel.h"
#include "ui/SettingsEventReceiver.h"

#include <stdexcept>
#include <unordered_map>

COMPONENT(GUIClickEventReceiver);

namespace {

GUIManager& gui() { return *GUIManager::instance; }
GameManager& game() { return *GameManager::instance; }
PopupManager& popups() { return *PopupManager::GetInstance(); }

// Lists may come from any file, in any order.
std::unordered_map<ClickType, ClickActions::Action>& known() {
    static std::unordered_map<ClickType, ClickActions::Action> actions;
    return actions;
}

void backSound() { AudioManager::instance->playSoundEffect(SoundEffects::ButtonBack); }

void askWhetherToQuit() {
    if (popups().blocks())
        popups().ClosePopup<QuitGamePopUp>();
    else
        popups().ActivatePopUp<QuitGamePopUp>(Popup::QuitGame);
}

const ClickActions ownActions{
    {ClickType::Stats,
     [](auto&) { gui().showGUI(GUIState::Stats), QxAnalyticsManager::SendEvent_RevoruMarvek("Main_Menu", "Stats"); }},
    {ClickType::EndGame, [](auto&) { gui().showGUI(GUIState::EndGame); }},
    {ClickType::MainMenu, [](auto&) { EndGamePanel::instance->OnButton_MainMenu(); }},
    {ClickType::QuitMenuPopUp, [](auto&) { askWhetherToQuit(); }},
    {ClickType::MainMenuFromStore, [](auto&) { backSound(), game().backToMainMenu(false); }},
    {ClickType::EndGameFromStore, [](auto&) { gui().showGUI(GUIState::EndGame); }},
    {ClickType::Credits,
     [](auto&) { gui().panel(GUIState::Settings)->template get<SettingsEventReceiver>()->OnTab_Credits(); }},
    {ClickType::NoBackKey, [](auto&) { Globals::Toast("Toast_No_Way_Back"); }},

    {ClickType::BackFromRateUsPanel, [](auto&) { backSound(), popups().ClosePopup<RateUsPanel>(); }},
    {ClickType::FirstStudioLink, [](auto&) { app().onOpenAddress(deployment("creditedStudio")); }},
    {ClickType::SecondStudioLink, [](auto&) { app().onOpenAddress(deployment("secondCreditedStudio")); }},

    {ClickType::PlaceholderTutorial, [](auto&) { MainMenuPanel::startRunFromMenu(); }},
    {ClickType::Pause, [](auto&) { TopLeftPanel::instance->OnButton_Pause(); }},
    {ClickType::Resume, [](auto& page) { page.template get<PausePanel>()->OnButton_Resume(); }},
    {ClickType::ActivateHoverBoard,
     [](auto&) {
         if (!game().gameActive) return;
         game().activatePowerUp(PowerUpTypes::HoverBoard, true);
         gui().DisableSingleUseItems();
     }},
    {ClickType::ClearReviveTimer,
     [](auto&) {
         if (popups().ActivePopupTag() != "PleaseWait") game().ClearReviveTimer();
     }},
};

}   // namespace

ClickActions::ClickActions(std::initializer_list<std::pair<ClickType, Action>> actions) {
    for (const auto& [type, action] : actions)
        if (!known().emplace(type, action).second)   // the program doesn't even start
            throw std::logic_error(std::string(nameOf(type)) + " has two actions");
}

void GUIClickEventReceiver::OnClick() {
    if (enableGameBlockerPopup) return Globals::Toast("Toast_Wait");
    if (clickType == ClickType::FacebookInvite) return;   // not even a sound
    if (const auto action = known().find(clickType); action != known().end())
        action->second(*this);
    else if (clickType != ClickType::NONE)
        logNote("There is no page for " + std::string(nameOf(clickType)));
    if (AudioManager::instance)
        AudioManager::instance->playSoundEffect(SoundEffects::ButtonPress);   // not at the start
}
