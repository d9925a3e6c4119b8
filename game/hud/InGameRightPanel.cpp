#include "hud/InGameRightPanel.h"

#include "base/Goods.h"
#include "heroes/SpecialPowerUpManager.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "run/PowerUpManager.h"
#include "store/HeadStartPopup.h"
#include "store/StoreScreens.h"
#include "ui/AudioManager.h"
#include "ui/GUIManager.h"
#include "ui/MessagePopUps.h"
#include "world/InfiniteObjectGenerator.h"

#include <algorithm>

COMPONENT(InGameRightPanel);

static bool ridesHoverBoard() {
    return PowerUpManager::instance &&
           PowerUpManager::instance->activeSpecialPowerUp == SpecialPowerUpTypes::HoverBoard;
}

void InGameRightPanel::onEnable() {
    if (ridesHoverBoard()) AnimateHoverBoardFill();
}

// While the run is paused, no booster can be used.
void InGameRightPanel::onFrame() {
    hoverBoardCount->text = std::to_string(DataManager::instance->GetHoverBoardCount());   // also seen on a board
    const bool live = !GameManager::instance->_gamePaused;
    for (const auto& glow : blinkBG) glow->setActive(live);
    for (const auto& area : headstartCollider) area->setEnabled(live);
}

// --- The stock ---

// One at a time, and none so near the boss that he would take it away.
static bool mayUseOne() {
    const PowerUpManager& powerUps = *PowerUpManager::instance;
    return GameManager::instance->gameActive && powerUps.activePowerUp == PowerUpTypes::None &&
           powerUps.activeSpecialPowerUp == SpecialPowerUpTypes::None &&
           !InfiniteObjectGenerator::instance->portalOpen();
}

void InGameRightPanel::enablePowerUps() {
    DisableAll();
    if (!mayUseOne()) return;
    const DataManager& data = *DataManager::instance;
    const auto offer = [](const Ref<Object>& button, const Ref<Label>& label, int count) {
        if (count <= 0) return;
        button->setActive(true);
        label->text = std::to_string(count);
    };
    offer(shieldbtn, shieldcount, data.GetShieldCount());
    offer(magnetbtn, magnetcount, data.GetMagnetCount());
    offer(speedboostbtn, speedboostcount, data.GetSpeedBoostCount());
    offer(doublecoinbtn, doublecoincount, data.GetCoinDoublerCount());
    offer(hoverBoardButton, hoverBoardCount, data.GetHoverBoardCount());
    m_grid->reposition();
}

// The hover board's button stays while it shows the ride.
void InGameRightPanel::DisableAll() {
    stopTask<&InGameRightPanel::comeBack>();
    for (const auto& button : {shieldbtn, magnetbtn, speedboostbtn, doublecoinbtn}) button->setActive(false);
    if (!ridesHoverBoard()) hoverBoardButton->setActive(false);
}

Task InGameRightPanel::comeBack(float time) {
    co_await seconds(time);
    enablePowerUps();
}

// Not in a pause, nor while the ride is counted in again.
void InGameRightPanel::use(PowerUpTypes type) {
    if (GameManager::instance->_gamePaused) return;
    GameManager::instance->activatePowerUp(type, true);
    DataManager::instance.get()->*good(type).stock -= 1;
    DisableAll();
}

void InGameRightPanel::OnButton_Shield() { use(PowerUpTypes::Invincibility); }
void InGameRightPanel::OnButton_Magnet() { use(PowerUpTypes::CoinMagnet); }
void InGameRightPanel::OnButton_Speed() { use(PowerUpTypes::SpeedIncrease); }
void InGameRightPanel::OnButton_DoubleCoin() { use(PowerUpTypes::DoubleCoin); }

// --- The boosters of a run's beginning ---

// False, and an offer instead, when there is none or no run.
bool InGameRightPanel::takeBooster(int count, bool headStart, bool megaHeadStart, bool scoreBooster) {
    PopupManager::GetInstance()->ClosePopup<PopUpMissionNotification>();
    const bool usable = count > 0 && GameManager::instance->gameActive;
    HeadStartPopup::setSource(!usable && headStart, !usable && megaHeadStart, !usable && scoreBooster);
    if (!usable) StoreScreens::instance->ShowHeadstartPopup();
    return usable;
}

void InGameRightPanel::startBooster(SpecialPowerUpTypes flight) {
    DataManager& data = *DataManager::instance;
    GUIManager::instance->DisableSingleUseItems();
    if (flight == SpecialPowerUpTypes::None) {
        GameManager::instance->activatePowerUp(PowerUpTypes::ScoreBooster, true);
        return AudioManager::instance->playSoundEffect(SoundEffects::SpeedBoost);
    }
    PowerUpManager::instance->ActivateSpecialPowerUp(flight);
    if (flight == SpecialPowerUpTypes::HeadStart)
        data.SetUsedHeadStartCount(data.GetUsedHeadStartCount() + 1);
    else
        data.SetUsedMegaHeadStartCount(data.GetUsedMegaHeadStartCount() + 1);
}

void InGameRightPanel::OnButton_Headstart() {
    if (!takeBooster(DataManager::instance->GetHeadStartCount(), true, false, false)) return;
    startBooster(SpecialPowerUpTypes::HeadStart);
    DataManager::instance->UpdateHeadStartCount(-1);
}

void InGameRightPanel::OnButton_MegaHeadstart() {
    if (!takeBooster(DataManager::instance->GetMegaHeadStartCount(), false, true, false)) return;
    startBooster(SpecialPowerUpTypes::MegaHeadStart);
    DataManager::instance->UpdateMegaHeadStartCount(-1);
}

void InGameRightPanel::OnButton_ScoreBooster() {
    if (!takeBooster(DataManager::instance->GetScoreBoosterCount(), false, false, true)) return;
    startBooster(SpecialPowerUpTypes::None);
    DataManager::instance->UpdateScoreBoosterCount(-1);
}

// --- The hover board: its button shows the ride, then the rest ---

void InGameRightPanel::ActivateHoverBoard() {
    if (GameManager::instance->_gamePaused) return;
    if (PowerUpManager::instance->activeSpecialPowerUp != SpecialPowerUpTypes::None) return;
    DataManager::instance->UpdateHoverBoardCount(-1);
    DisableAll();
    hoverBoardButton->setActive(true);
    PowerUpManager::instance->ActivateSpecialPowerUp(SpecialPowerUpTypes::HoverBoard);
}

void InGameRightPanel::AnimateHoverBoardFill() { restartTask(HoverBoardFillUpdate()); }

Task InGameRightPanel::HoverBoardFillUpdate() {
    if (!ridesHoverBoard()) co_return;
    SpecialPowerUpManager& boards = *SpecialPowerUpManager::instance;
    const float rideTime = std::max(boards.chosenVariant(SpecialPowerUpTypes::HoverBoard).duration(), frameTime());
    const float restTime = std::max(boards.specialPowerUpData.data.hoverBoardRefillDuration, frameTime());
    const auto passing = [](float time) { return GameManager::instance->_gamePaused ? 0 : frameTime() / time; };

    InteractPowerUpButton(hoverBoardButton, false);
    while (depletionTimer <= 1 && PlayerController::instance->IsHoverboardActive) {
        HoverBoard_FillTex->fillAmount = depletionTimer += passing(rideTime);
        co_await nextFrame();
    }
    HoverBoard_FillTex->fillAmount = 0;
    if (ridesHoverBoard()) PowerUpManager::instance->DeactivateSpecialPowerUp();   // it may be gone already
    PlayerController::instance->ActivateHoverBoard(false);
    const bool hasMore = DataManager::instance->GetHoverBoardCount() > 0;
    while (hasMore && refillTimer <= 1) {
        refillTimer += passing(restTime);
        HoverBoard_FillTex->fillAmount = 1 - refillTimer;
        co_await nextFrame();
    }
    ResetTimers();
    InteractPowerUpButton(hoverBoardButton, true);
}

void InGameRightPanel::ForceDisableHoverBoard() {
    stopTask<&InGameRightPanel::HoverBoardFillUpdate>();
    InteractPowerUpButton(hoverBoardButton, true);
    HoverBoard_FillTex->fillAmount = 0;
    hoverBoardButton->setActive(false);
}

void InGameRightPanel::InteractPowerUpButton(Object* ob, bool active) {
    if (const auto area = ob->get<TouchArea>()) area->setEnabled(active);
}
