#include "world/PowerUpObject.h"

#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "base/Goods.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "run/PowerUpManager.h"
#include "run/PowerUps.h"
#include "run/isHero.h"
#include "stage/model.h"
#include "ui/AudioManager.h"
#include "ui/GUIManager.h"

#include <algorithm>

COMPONENT(PowerUpObject);

namespace {

using enum PowerUpTypes;

enum class With { Nothing, Music, Effects };   // the player's setting that lets it be heard

struct Pickup {
    PowerUpTypes type;
    void (*count)(DataManager& data);
    With heard = With::Nothing;
    SoundEffects sound = SoundEffects::PowerUpSoundEffect;
};

const Pickup pickups[] = {
    {DoubleCoin, [](DataManager& data) { ++data.doubleCoinPowerUpsForMission; }},
    {CoinMagnet, [](DataManager& data) { data.SetNumOfMagnetPowerUpsCollected(data.numOfMagnetPowerUpsCollected + 1); },
     With::Music, SoundEffects::Collectable_Magnet},
    {Invincibility, [](DataManager& data) { ++data.numOfShieldPowerUpsCollected, ++data.shieldPowerUpsForMission; },
     With::Music, SoundEffects::Collectable_Shield},
    {SpeedIncrease,
     [](DataManager& data) { data.SetNumOfSpeedPowerUpsCollected(data.numOfSpeedPowerUpsCollected + 1); }, With::Music,
     SoundEffects::SpeedBoost},
    {Revive, [](DataManager& data) { data.addToCurrency(1), data.setLevelPremiumCoins(1); }, With::Music,
     SoundEffects::Collectable_Token},
    {MysteryBox, [](DataManager& data) { ++data.numOfMysteryBoxCollected, ++data.timerMysteryBoxOpenCount; },
     With::Effects, SoundEffects::SafeBox},
    {CharacterToken, [](DataManager&) {}, With::Effects, SoundEffects::Letters},
    {MileStone,
     [](DataManager& data) {
         ++data.numOfMilestonePowerUpCollected, ++data.numOfMysteryBoxCollected, ++data.timerMysteryBoxOpenCount;
         GUIManager::instance->ShowMissionNotification(Globals::GetText("UI_Milestone"), "safe");
     },
     With::Effects, SoundEffects::SafeBox},
    {JetPack, [](DataManager& data) { ++data.TotalJetpackCollectedForMission; }},
    {Sleigh, [](DataManager& data) { ++data.TotalJetpackCollectedForMission; }},
    {Matki, [](DataManager&) { GameManager::instance->setMaktiCollected(GameManager::instance->maktiCollected() + 1); },
     With::Effects, SoundEffects::Letters},
    {Modak, [](DataManager&) { GameManager::instance->setModakCollected(GameManager::instance->modakCollected() + 1); },
     With::Effects, SoundEffects::Letters},
};

}   // namespace

void PowerUpObject::onCreate() {
    CollidableObject::onCreate();
    objectType = ObjectType::PowerUp;
}

// A rider's token wears his cap.
void PowerUpObject::onEnable() {
    if (powerUpType != CharacterToken || !CharacterManager::instance) return;
    static constexpr const char* caps[] = {"army", "army", "navy", "airforce"};
    charType = CharacterManager::instance->GetNextCharacterToken();
    get<Model>()->file = std::string("things/token_") + caps[std::size_t(charType)] + ".glb";
}

void PowerUpObject::onTriggerEnter(Collider& other) {
    if (!isHero(other) || !GameManager::instance->gameActive) return;
    deactivate();
    PlayerController::instance->coinCollected();   // sparkles
    DataManager& data = *DataManager::instance;

    const auto pickup = std::ranges::find(pickups, powerUpType, &Pickup::type);
    if (pickup == std::end(pickups)) return;
    const bool special = PowerUpManager::instance->activeSpecialPowerUp != SpecialPowerUpTypes::None;
    pickup->count(data);
    if (powerUpType == CharacterToken) CharacterManager::instance->SetCharCollectedTokens(charType, 1);
    if (powerUpType == MysteryBox) FirebaseAnalyticsManager::SendAnalyticsEvent_Gift_Box_Collected("InGame");
    if (pickup->heard == With::Effects || (pickup->heard == With::Music && data.getMusicState()))
        AudioManager::instance->playSoundEffect(pickup->sound);

    const PowerUp& kind = powerUp(powerUpType);
    if (kind.flies && powerUpType != Matki)   // a pot only fills up
        takeOff();
    else if (const auto stock = good(powerUpType).stock; special && stock)   // for later
        data.*stock += 1;
    else if (!special && kind.ring)
        GameManager::instance->activatePowerUp(powerUpType, true);
}

// A flight ends a head start; the hover board comes along.
void PowerUpObject::takeOff() {
    PowerUpManager& powerUps = *PowerUpManager::instance;
    if (powerUps.activeSpecialPowerUp != SpecialPowerUpTypes::HoverBoard) powerUps.DeactivateSpecialPowerUp();
    GameManager::instance->activatePowerUp(powerUpType, true);
}
