// What may be so for a moment in any evening, but never lasts. One line says who is wrong; the test does the rest.
#pragma once

#include "heroes/Selectable.h"
#include "hud/EndGamePanel.h"
#include "hud/InGameRightPanel.h"
#include "hud/TopLeftPanel.h"
#include "missions/MissionManager.h"
#include "run/ChaseController.h"
#include "run/InputController.h"
#include "tests/DatedGame.h"
#include "ui/AudioManager.h"
#include "ui/CoinFlight.h"
#include "ui/HUDPanel.h"
#include "ui/MessagePopUps.h"
#include "ui/PriceTag.h"

#include <set>

inline GameManager& game() { return *GameManager::instance; }
inline GUIManager& gui() { return *GUIManager::instance; }
inline PopupManager& popups() { return *PopupManager::GetInstance(); }
inline MissionManager& missions() { return *MissionManager::instance; }
inline AudioManager& audio() { return *AudioManager::instance; }
inline TopLeftPanel& display() { return *TopLeftPanel::instance; }
inline EndGamePanel& results() { return *EndGamePanel::instance; }

// --- Where he is ---

inline bool isCovered() { return popups().blocks() || RewardPopup::instance->object->isActiveInScene(); }
inline bool isOn(GUIState page) { return gui().guiState == page && !game().gameActive && !isCovered(); }
inline bool isInMenu() { return isOn(GUIState::MainMenu); }
inline bool seesResults() { return isOn(GUIState::EndGame); }
inline bool rides() { return game().gameActive && !game()._gamePaused; }
inline bool fights() { return rides() && game().isBossFightActive; }
inline bool flies() { return game().playerController->dronesActive; }
inline bool has(PowerUpTypes type) { return game().powerUpManager->activePowerUp == type; }

// --- What he sees and hears ---

inline bool says(const Ref<Label>& label, int number) {
    return !label || !label->object->isActiveInScene() || label->text == std::to_string(number);
}

inline bool showsBalances(const HUDPanel& page) {
    const auto left = [](Money currency) { return std::max(balanceOf(currency) - CoinFlight::heldBack(currency), 0); };
    return says(page._coinlabel, left(Money::Coins)) && says(page.premiumcurrencylabel, left(Money::Tokens)) &&
           says(page.safeBoxInventorylabel, data().GetNumOfMysteryBoxCollected());
}

template<class T> std::vector<T*> onScreen() {
    std::vector<T*> all;
    for (const char* root : {"Hud", "Screens", "Popups"})
        std::ranges::copy(findObject(root)->getAllInChildren<T>(), std::back_inserter(all));
    return all;
}

inline bool hears(const Sound& music) {
    return audio().backgroundAudio->isPlaying() && audio().backgroundAudio->sound == music;
}
inline bool wantsMusic() { return data().getMusicState() && !audio().triggerZoneActive; }   // drums take its place

struct Fault {
    const char* name;
    bool (*isThere)();
};

inline const Fault neverLasts[] = {
    // Pages
    {"nothing can be touched", [] { return onScreen<Button>().empty(); }},
    {"touches are caught", [] { return findObject("TooEarly")->get<TouchArea>()->isEnabled(); }},
    {"two pages are shown",
     [] { return std::ranges::count_if(gui().pages, [](const Page& page) { return page.panel->isActive(); }) > 1; }},
    {"a popup is shown that nobody closes, or one that nobody sees",
     [] {
         const auto& all = findObject("Popups")->children();
         return popups().PopupActive() != std::ranges::any_of(all, [](Object* one) { return one->isActiveInScene(); });
     }},
    {"a notice waits behind the same",
     [] {
         std::set<std::string> texts;
         const auto all = findObject("Popups")->getAllInChildren<PopUpMissionNotification>(Hidden::Include);
         return !std::ranges::all_of(
             all, [&](const auto* one) { return texts.insert(one->missionNotificationText->text).second; });
     }},
    {"a popup lies over a prize", [] { return popups().blocks() && RewardPopup::instance->object->isActiveInScene(); }},
    {"he rides behind a page, popup or prize",
     [] { return rides() && (isCovered() || gui().guiState != GUIState::InGame); }},
    {"the menu is shown over a ride", [] { return isInMenu() && game().dataManager->score > 0; }},

    // A ride
    {"a ride stands still without the pause page",
     [] {
         const bool waits = popups().blocks() || gui().countdownPanel->isActive();
         return game().gameActive && game()._gamePaused && gui().guiState == GUIState::InGame && !waits;
     }},
    {"the countdown stays", [] { return gui().countdownPanel->isActive(); }},
    {"a ride can't be paused", [] { return rides() && !gui().pauseButton->isActiveInScene(); }},
    {"the offer to go on is open in a ride", [] { return game().gameActive && game().isReviveActive; }},
    {"nobody rides", [] { return rides() && !game().character->isActiveInScene(); }},
    {"he can't steer",
     [] { return rides() && (game().bDisableControlsAfterCollision || !game().inputController->isEnabled()); }},
    {"he rides beside the road",
     [] { return rides() && !flies() && std::abs(game().playerController->object->position().x) > 4; }},
    {"the neighbour has gone",
     [] {
         return rides() && game().dataManager->timeSurvived > 3 && !game().chaseController->object->isActiveInScene();
     }},
    {"a ring without a power-up",
     [] {
         const PowerUpManager& powers = *game().powerUpManager;
         return rides() && display().ispowerupActive && powers.activePowerUp == PowerUpTypes::None &&
                powers.activeSpecialPowerUp == SpecialPowerUpTypes::None;
     }},
    {"the boss's bar is shown without him",
     [] { return rides() && !fights() && display().panjaFillBar->object->isActiveInScene(); }},
    {"a ride's coins are counted wrong",
     [] { return rides() && !says(display().inGameCoins, game().dataManager->levelCoins); }},
    {"his boards are counted wrong",
     [] { return rides() && !says(InGameRightPanel::instance->hoverBoardCount, data().GetHoverBoardCount()); }},

    // After it
    {"the fight goes on in the menu", [] { return isInMenu() && game().isBossFightActive; }},
    {"a power-up runs in the menu", [] { return isInMenu() && !has(PowerUpTypes::None); }},
    {"the score is still doubled", [] { return isInMenu() && game().dataManager->scoreMult != 1; }},
    {"the results' score is wrong",
     [] { return seesResults() && !says(results().score->get<Label>(), game().dataManager->getScore(false)); }},
    {"the results' coins are wrong",
     [] {
         return seesResults() && !says(results().won.front()->get<Label>(),
                                       game().dataManager->levelCoins << EndGamePanel::FreeCoinCount);
     }},
    {"a best score isn't celebrated",
     [] { return seesResults() && results().Highscore->isActive() != game().dataManager->isHighScore; }},

    // What he has earned
    {"he rides with somebody who isn't his",
     [] {
         return isInMenu() && std::ranges::any_of(std::array{SelectableType::characters, SelectableType::bikes},
                                                  [](auto kind) { return !selectable(kind, inUse(kind)).usable(); });
     }},
    {"a finished set waits behind the page", [] { return (isInMenu() || seesResults()) && missions().IsLevelUp(); }},
    {"the word's prize waits behind the page",
     [] {
         return (isInMenu() || seesResults()) && !data().getTutorialState() && DailyChallenge::instance->isRewardDue();
     }},
    {"a finished set is lost, or counted twice",
     [] {
         return missions().hasMissions() &&
                data().GetMissionSetCount() !=
                    data().GetProgressionLevel() + int(missions().MissionProgressionList.size());
     }},
    {"a balance is shown wrong",
     [] {
         return !std::ranges::all_of(onScreen<HUDPanel>(), [](const HUDPanel* page) { return showsBalances(*page); });
     }},
    {"coins are on their way for ever",
     [] {
         return (isInMenu() || seesResults()) &&
                CoinFlight::heldBack(Money::Coins) + CoinFlight::heldBack(Money::Tokens) != 0;
     }},
    {"he has less than nothing",
     [] { return data().GetTotalCoins() < 0 || data().GetReviveCount() < 0 || data().GetStarCount() < 0; }},

    // Music
    {"music though it is off", [] { return !data().getMusicState() && audio().backgroundAudio->isPlaying(); }},
    {"music is hardly heard",
     [] {
         return wantsMusic() && (isInMenu() || seesResults() || rides()) &&
                float(audio().backgroundAudio->volume) < 0.25f;
     }},
    {"the menu lacks its music", [] { return wantsMusic() && isInMenu() && !hears(audio().backgroundMusic_Menu); }},
    {"the fight lacks its music", [] { return wantsMusic() && fights() && !hears(audio().bossFightBG); }},
    {"the ride lacks its music",
     [] {
         return wantsMusic() && rides() && !fights() && !has(PowerUpTypes::Matki) &&
                !hears(audio().backgroundMusic_InGame);
     }},
    {"it roars without a flight", [] { return audio().soundEffectsLoopAudio->isPlaying() && !(rides() && flies()); }},
};
