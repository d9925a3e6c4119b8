#include "ads/FreePowerUpPopUp.h"

#include "ads/AdMonetizationVariables.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "base/Goods.h"
#include "core/letters.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "run/GameManager.h"
#include "ui/GUIClickEventReceiver.h"
#include "ui/GUIManager.h"
#include "ui/MessagePopUps.h"
#include "ui/VideoOffer.h"

COMPONENT(FreePowerUpPopUp);

namespace {

PowerUpTypes chosen() {
    using enum PowerUpTypes;
    static constexpr PowerUpTypes gifts[] = {None, Invincibility, SpeedIncrease, CoinMagnet};
    return gifts[std::size_t(FreePowerUpPopUp::m_PowerUp)];
}

// The ride goes on after its countdown, and after any other pause. Another ride gets nothing.
Task startGift(PowerUpTypes type, int ride) {
    GameManager& game = *GameManager::instance;
    co_await until([&] { return !game._gamePaused || game.TotalGamesPlayed != ride; });
    if (game.TotalGamesPlayed == ride && game.gameActive) game.activatePowerUp(type, true);
}

using Choice = FreePowerUpPopUp::CurrentPowerUp;

const ClickActions actions{
    {ClickType::OnClickShieldBtn, [](auto&) { FreePowerUpPopUp::watch(Choice::SHIELD); }},
    {ClickType::OnClickSpeedboost_btn, [](auto&) { FreePowerUpPopUp::watch(Choice::SPEEDBOOST); }},
    {ClickType::OnClickMagnet_btn, [](auto&) { FreePowerUpPopUp::watch(Choice::MAGNET); }},
};

}   // namespace

// Every so many rides, as the server says: 0 is never, -1 each time.
bool FreePowerUpPopUp::offer() {
    const int every = Globals::RemoteNumber("FreePowerupCount", 3), ride = GameManager::TotalGamesPlayed;
    const bool due = every == -1 || (every > 0 && ride % every == 0);
    if (!due || !hasVideo(AdMonetizationVariables::BOOST)) return false;
    PopupManager::GetInstance()->ClosePopup<PopUpMissionNotification>();
    GameManager::instance->pauseGame(true, false, false);
    PopupManager::GetInstance()->ActivatePopUp<FreePowerUpPopUp>(Popup::FreePowerUp);
    return true;
}

void FreePowerUpPopUp::watch(CurrentPowerUp powerUp, const std::string& button) {
    static constexpr const char* names[] = {"None", "Shield", "Super_Speed", "Magnet"};
    const std::string name = names[std::size_t(powerUp)];
    m_PowerUp = powerUp;
    FirebaseAnalyticsManager::SendAnalyticsEvent_FreePowerUp(button.empty() ? name : button, name);
    offerVideo(AdMonetizationVariables::BOOST);
}

// Whichever of the three.
void FreePowerUpPopUp::OnButton_Continue() {
    QxAnalyticsManager::SendEvent_RevoruMarvek("Watch_Video_Freepowerup", "Continue");
    watch(CurrentPowerUp(randomInt(1, 4)), "Continue");
}

void FreePowerUpPopUp::grant() {
    const PowerUpTypes gift = chosen();
    m_PowerUp = CurrentPowerUp::NONE;
    PopupManager::GetInstance()->ClosePopup<FreePowerUpPopUp>();
    GameManager& game = *GameManager::instance;
    game.pauseGame(false, false, true);
    game.isgamepaused = true;   // this was the ride's offer
    Globals::Toast("Toast_Activated", inCapitals(Globals::GetText(good(gift).name)));
    QxAnalyticsManager::SendEvent_RevoruMarvek("Watch_Video_Freepowerup", good(gift).product);
    game.startTask(startGift(gift, game.TotalGamesPlayed));
}

void FreePowerUpPopUp::OnButton_Cancel() {
    PopupManager::GetInstance()->ClosePopup<FreePowerUpPopUp>();
    GameManager::instance->pauseGame(false, true, false);
    QxAnalyticsManager::SendEvent_RevoruMarvek("Watch_Video_Freepowerup", "Cancel");
    FirebaseAnalyticsManager::SendAnalyticsEvent_FreePowerUp("Cancel", "None");
    GUIManager::instance->ShowStartupPowerUp();
}
