#pragma once

#include "base/PowerUpTypes.h"

class DataManager;
class GameManager;
class PlayerController;

// Times the power-ups of a run: one from the road, and a special one that the player owns.
class PowerUpManager : public Component {
public:
    STATIC(Ref<PowerUpManager>, instance);

    FIELD(float, headStartDuration) = 5;
    FIELD(float, megaHeadStartDuration) = 10;
    FIELD(float, revivePowerUpDuration) = 2.1f;
    FIELD(float, hoverBoardDuration) = 12;
    FIELD(float, landingGrace) = 2.5f;   // from the end of a flight until the hero blinks
    FIELD(float, freeRoad) = 70;         // metres without a thing where a flight or a head start ends

    PowerUpTypes activePowerUp = PowerUpTypes::None;
    SpecialPowerUpTypes activeSpecialPowerUp = SpecialPowerUpTypes::None;
    int selection = 0;   // which variant of the special one

    void onCreate() override { instance = this; }
    void onStart() override;

    void activatePowerUp(PowerUpTypes powerUpType);
    void activatePowerUpHeadStart(PowerUpTypes powerUpType, int distance);
    void deactivatePowerUp();   // as when its time is up
    void ActivateSpecialPowerUp(SpecialPowerUpTypes specialPowerUpType);
    void DeactivateSpecialPowerUp();

    void StopPowerUps();   // at once, without grace
    void StopSpecialPowerUps();
    void reset();

    bool isPowerUpActive(PowerUpTypes powerUpType) const { return powerUpType == activePowerUp; }
    PowerUpTypes getActivePowerUp() const { return activePowerUp; }

private:
    float durationOf(PowerUpTypes type) const;
    void takeOff(PowerUpTypes flight);
    void land();
    void startGrace();
    void bring(PowerUpTypes linked);
    void clearActive();
    void clearSpecial();

    Task runPowerUp();
    Task RunSpecialPowerUp(float duration);
    Task PowerupOverAction();
    Task rideSeconds(float duration);
    void gamePaused(bool paused);

    Ref<GameManager> gameManager;
    CoroutineData activePowerUpData;
    bool timeIsHeld = false;        // by a pause
    bool endsWithSpecial = false;   // has no time of its own
    bool flying = false;
};
