#include "run/PlayerController.h"

#include "base/DataManager.h"
#include "run/BikeDummy.h"
#include "run/GameManager.h"
#include "run/PlayerAnimation.h"
#include "run/PowerUpManager.h"
#include "run/PowerUps.h"
#include "run/Weight.h"
#include "world/InfiniteObjectGenerator.h"

COMPONENT(PlayerController);

void PlayerController::onCreate() {
    instance = this;
    playerAnimation = get<PlayerAnimation>();
    weight = get<Weight>();
}

void PlayerController::init() {
    if (gravity == 0) gravity = -jumpDownwardForce;
    for (const auto& effect : powerUpEffectsList)
        if (effect) effect->setActive(false);
    gameManager = GameManager::instance;
    infiniteObjectGenerator = InfiniteObjectGenerator::instance;
    powerUpManager = PowerUpManager::instance;
    SetStartUpPositionAndRotation();
    startPosition = object->position();
    startRotation = object->rotation();
    forwardSpeeds.init();
    forwardSpeeds.getMinMaxValue(minForwardSpeed, maxForwardSpeed);
    currentFlyingSpeed = flyingSpeed;
    gameManager->onPauseGame.add(this, &PlayerController::gamePaused);
    activatePowerUp(PowerUpTypes::CoinMagnet, false);
    reset();
    setEnabled(false);
}

void PlayerController::reset() {
    playerAnimation->ShadowOffset(0.9f);
    if (waterSplash) waterSplash->setActive(false);
    if (objStunStar) objStunStar->setActive(false);
    panjaAttackMode = slowDownWorld = bDeathAnimatPlaying = false;

    object->setPosition(startPosition);
    object->setRotation(targetRotation = startRotation);
    currentSlotPosition = SlotPosition::Center;
    strafeSpeed = zero, jumpSpeed = 0;
    isJumping = isJumpPending = isSliding = isStumbling = isThrown = wasOnGround = false;
    slideLeft = slideWaits = stumbleLeft = thrownBack = 0;
    sinceCrash = 100;
    onGround = true;
    platformObject = nullptr;
    setBodySize(false);

    totalMoveDistance = forwardSpeed = boost = 0;
    forwardSpeeds.reset();
    turnOffset = curveOffset = zero;
    turnTime = gameTime();
    curveTime = -1, curveMoveDistance = 0, curveDistanceMapIndex = 0, followCurve = false;
    updateTargetPosition(0);
    weight->reset();
    object->send("reset");   // whatever else a scene gives him
    playerAnimation->reset();
    playerAnimation->MoveToIdleFromCatch();
}

// The start of a ride: in front of the camera, and of the corner where the menu shows him.
void PlayerController::SetStartUpPositionAndRotation() {
    object->setAngles(zero);
    SetPlayerRunAnimation();
    object->setPosition({0, -0.85f, 10.5f});
}

void PlayerController::SetPlayerRunAnimation() { playerAnimation->setRunSpeed(1, 1); }

// In the air he stays on, to come down to the road.
void PlayerController::gameOver(GameOverType, ObstacleObject*, bool) {
    activatePowerUp(powerUpManager->getActivePowerUp(), false);
    jumpSpeed = 0;
    setEnabled(inAir());
}

void PlayerController::EnableDisablePlayer(bool enable) {
    internalMeshObject->setActive(enable);
    bikeControlParent->setActive(enable);
}

void PlayerController::gamePaused(bool paused) {
    setEnabled(!paused);
    for (const auto& effect : particleSystemsForVFX)
        if (effect) effect->hold(paused);
}

void PlayerController::onLateFrame() {
    if (!gameManager->gameActive || !gameManager->shouldPlayerRun || bDeathAnimatPlaying) return;
    followTheCurve();
    faceTargetRotation();
    setForwardSpeed();
    countDistance();
    infiniteObjectGenerator->moveObjects(forwardSpeed);
}

void PlayerController::setForwardSpeed() {
    if (gameManager->isReviveActive) {
        playerAnimation->setRunSpeed(0, 0);
        forwardSpeed = 0;
        return;
    }
    float speed = forwardSpeeds.getValue(totalMoveDistance);
    if (isStumbling) speed -= stumbleSpeedDecrement;
    speed *= regainedSpeed();
    speed += boost = moveTowards(boost, extraSpeed(speed), boostGrip * frameTime());
    if (gameManager->goBackinTutorial) speed -= infiniteObjectGenerator->_TutorialPlayerBackDistance;
    if (panjaAttackMode) speed = panjaAttackmodeSpeed;
    if (slowDownWorld) speed = gameManager->showTutorial ? lessonSpeed : slowDownSpeed;

    const float range = maxForwardSpeed - minForwardSpeed;
    const float share = range > 0 ? (speed - minForwardSpeed) / range : 1;
    playerAnimation->setRunSpeed(gameManager->isBossFightActive ? 23 : speed, share);
    forwardSpeed = speed * frameTime();
}

// The share that he has after a crash: first nothing, then soon half of it, at last all.
float PlayerController::regainedSpeed() {
    sinceCrash += frameTime();
    return eased(Ease::Out, clamp01((sinceCrash - crashPause) / crashRecovery));
}

// In flight he is as fast as ever.
float PlayerController::extraSpeed(float usual) const {
    if (dronesActive) return currentFlyingSpeed - usual;
    switch (powerUpManager->getActivePowerUp()) {
        case PowerUpTypes::SpeedIncrease: return powerUpBoostSpeedIncrease;
        case PowerUpTypes::HeadStart: return powerUpHeadStartSpeedIncrease;
        case PowerUpTypes::MegaHeadStart: return powerUpMegaHeadStartSpeedIncrease;
        default: return 0;
    }
}

// A power-up runs. The glow after a revive is none.
static bool isHelped(const PowerUpManager& powerUps) {
    const PowerUp& kind = powerUp(powerUps.activePowerUp);
    return kind.ring || kind.flies || powerUps.activeSpecialPowerUp != SpecialPowerUpTypes::None;
}

void PlayerController::countDistance() {
    totalMoveDistance += forwardSpeed;
    DataManager& data = *DataManager::instance;
    data.totalMovedDistanceForMission += forwardSpeed;
    const float points = data.scoreMult * forwardSpeed;   // before his level multiplies them
    data.cumulativeDistanceForMission += points;
    data.CumulativeDistanceMoved_LifeTime += points;
    data.CumulativeDistanceMovedForMission_NoCoins += points;
    const float unhelped = data.CumulativeDistanceMovedForMission_NoPowerUps + points;
    data.CumulativeDistanceMovedForMission_NoPowerUps = isHelped(*powerUpManager) ? 0 : unhelped;
}

void PlayerController::SwitchBike(int index) {
    for (const auto& bike : bikes) {
        const bool ridden = int(bike->bikeType) == index;
        bike->object->setParent(ridden ? bikeControlParent : bikesHolder);
        bike->object->setActive(ridden);
        if (ridden) activeBike = bike;
    }
    if (activeBike) activeBike->switchEffectsOff();
}
