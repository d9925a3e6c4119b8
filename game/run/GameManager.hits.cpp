#include "run/GameManager.h"
#include "base/DataManager.h"
#include "hud/CoinGUICollection.h"
#include "hud/InGameRightPanel.h"
#include "missions/MissionManager.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "run/CameraController.h"
#include "run/ChaseController.h"
#include "run/HitRules.h"
#include "run/InputController.h"
#include "run/PlayerAnimation.h"
#include "run/PowerUpManager.h"
#include "run/PowerUps.h"
#include "social/GPGSManager.h"
#include "social/LeaderBoardManager.h"
#include "social/SocialManager.h"
#include "ui/AudioManager.h"
#include "ui/GUIManager.h"
#include "world/CoinObjects.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/PlatformObject.h"

#include <cmath>

void GameManager::obstacleCollision(ObstacleObject* obstacle, Vector3 position) {
    obstacleName = QxAnalyticsManager::LastCollidedObstacleName = obstacle->object->name();
    if (powerUpManager->isPowerUpActive(PowerUpTypes::Invincibility)) breakShield();
    if (isProtected()) return rideThrough(*obstacle);

    const Verdict verdict =
        judge(contactWith(*obstacle, position), {minRightDistanceForStumble, minHeightForJumpStumble});
    if (verdict.push != 0) pushAside(*obstacle);
    if (playerController->isDazed()) {
        if (verdict.kind == HitKind::Crash) obstacle->obstacleAttacked();   // he rides on through it
        return;
    }

    playerController->obstacleCollision(*obstacle);
    if (verdict.staggers)
        lastCollisionTime = sceneTime();
    else if (isStaggering())
        pushed = true;

    if (verdict.kind == HitKind::Splash) {
        fallIntoWater(obstacle->object->position());
        gameOver(GameOverType::Wall, false, nullptr, true);
    } else if (verdict.kind == HitKind::Stumble && playerController->stumbleOnCollision(up, obstacleName)) {
        stumble();
    } else {
        crashInto(*obstacle);
    }
}

bool GameManager::isProtected() const {
    return powerUp(powerUpManager->activePowerUp).protects || godMode || !gameActive || playerController->blinkPlayer;
}

// Beside it, also if he was on his way across its lane. Beside an outer lane is only the middle one.
void GameManager::pushAside(const ObstacleObject& obstacle) {
    const float thing = obstacle.object->position().x, hero = playerController->object->position().x;
    const bool isInMiddle = std::abs(thing) < infiniteObjectGenerator->slotDistance / 2;
    const SlotPosition beside = hero > thing ? SlotPosition::Right : SlotPosition::Left;
    playerController->changeSlots(isInMiddle ? beside : SlotPosition::Center, true);
    cameraController->shake();
}

// Unhurt. What flies apart is heard; what is heavy turns him back, unless he is on its ramp.
void GameManager::rideThrough(ObstacleObject& obstacle) {
    if (obstacle.isHeavy) {
        const float aside = playerController->object->position().x - obstacle.object->position().x;
        if (std::abs(aside) >= minRightDistanceForStumble) pushAside(obstacle);
        return;
    }
    if (!obstacle.collideWithPlayer) return;
    obstacle.obstacleAttacked();
    audioManager->playSoundEffect(obstacle.isWater() ? SoundEffects::ObstacleCollisionWater
                                                     : SoundEffects::BarrigadeCrash);
}

// All around flies apart. The hero blinks from now on: the hit that breaks the shield does nothing more.
void GameManager::breakShield() {
    for (ObstacleObject* obstacle : pieceBelowHero()->object->getAllInChildren<ObstacleObject>())
        if (obstacle->GetObstacleType() != ObstacleObject::ObstacleType::NONE) obstacle->obstacleAttacked();
    showBreak();
    powerUpManager->deactivatePowerUp();
}

void GameManager::breakHoverBoard() {
    playerController->ActivateHoverBoard(false);
    showBreak();
    if (powerUpManager->isPowerUpActive(PowerUpTypes::HoverBoard)) powerUpManager->deactivatePowerUp();
    powerUpManager->DeactivateSpecialPowerUp();
}

void GameManager::showBreak() {
    playerController->ShowTransition();
    cameraController->shake();
    audioManager->playSoundEffect(SoundEffects::BarrigadeCrash);
}

bool GameManager::isStaggering() const { return sceneTime() - lastCollisionTime <= playerController->stumbleDuration; }

Contact GameManager::contactWith(const ObstacleObject& obstacle, Vector3 hero) const {
    return {
        .type = obstacle.GetObstacleType(),
        .water = obstacle.isWater(),
        .obstacle = obstacle.object->position(),
        .hero = hero,
        .insideX = obstacle.CheckXBound(hero.x),
        .insideZ = obstacle.CheckZBound(hero.z),
        .jumping = playerController->isJumping,
        .strafeTarget = playerController->lerpStrafeVector.x,
        .soonAfterAnother = isStaggering(),
        .pushed = pushed,
    };
}

void GameManager::stumble() {
    audioManager->playSoundEffect(SoundEffects::Stumble);
    if (!playerController->isSliding) playerController->playerAnimation->Stumble();   // else he stays low
    if (chaseController) chaseController->approach();
}

// The first crash only calls the neighbour; with him close behind it is the end.
void GameManager::crashInto(ObstacleObject& obstacle) {
    guiManager->hideRideButtons();
    takeCoinsAround();
    dataManager->obstacleCollision();
    cameraController->shake();
    audioManager->playSoundEffect(randomInt(0, 100) > 30 ? SoundEffects::TruckCrash : SoundEffects::BarrigadeCrash);

    if (playerController->maxCollisions != 0 || !chaseController || chaseController->isVisible())
        return gameOver(obstacle.isJump ? GameOverType::JumpObstacle : GameOverType::DuckObstacle, true, &obstacle,
                        true);
    clearQueue(obstacle);
    clearLaneBeside();
    playerController->loseSpeed();
    playerController->playerAnimation->Stumble();
    chaseController->approach();
    InGameRightPanel::instance->comeBackAfter(playerController->crashRecovery);
}

// Out of the hero's way, so that one sees why he rides on; then what stands so close behind that nobody could avoid it.
void GameManager::clearQueue(ObstacleObject& first) {
    constexpr float halfLane = 1.1f, queueLength = 7;
    first.obstacleAttacked();
    for (ObstacleObject* next : thingsAhead<ObstacleObject>()) {
        const Vector3 way = next->object->position() - first.object->position();
        if (std::abs(way.x) > halfLane || way.z <= 0 || way.z > queueLength) continue;
        if (next->GetObstacleType() == ObstacleObject::ObstacleType::NONE) continue;
        next->collideWithPlayer = false;
        const float time = way.z / playerController->forwardSpeed * frameTime();   // until the hero is there
        next->callLater(time, [next] { next->obstacleAttacked(); });
    }
}

// The next mistake would be the last: in the lane beside the hero the next rows are free. It happens far enough ahead,
// while splinters fly and the picture shakes.
void GameManager::clearLaneBeside() {
    constexpr float nextRows = 110, unseen = 35;   // metres
    const int lane = int(playerController->currentSlotPosition);
    infiniteObjectGenerator->ClearLane(lane == 0 ? 1 : 0, nextRows, unseen);
}

// What lies on the hero's own piece of road and on the next.
template<class Thing> std::vector<Thing*> GameManager::thingsAhead() const {
    const Ref<InfiniteObject> own = pieceBelowHero();
    std::vector<Thing*> things = own->object->getAllInChildren<Thing>();
    if (const auto& next = own->infiniteObjectParent)
        for (Thing* thing : next->object->getAllInChildren<Thing>()) things.push_back(thing);
    return things;
}

// The neighbour stays ashore.
void GameManager::fallIntoWater(Vector3 middle) {
    playerController->playerAnimation->PlayOnWaterDrop();
    playerController->fallTo(middle);
    if (chaseController) chaseController->waitAtShore();
}

void GameManager::gameOver(GameOverType gameOverType, bool waitForFrame, ObstacleObject* obstacle, bool showRevive) {
    guiManager->hideRideButtons();
    Revive_GameoverType = gameOverType;
    Revive_WaitForFrame = waitForFrame;
    Revive_obstacle = obstacle;
    bDisableControlsAfterCollision = true;
    playerController->activatePowerUp(powerUpManager->activePowerUp, false);
    if (obstacle && gameActive) fallFrom(*obstacle);

    if (showRevive)
        ShowRevive(gameOverType, waitForFrame, obstacle, true);
    else if (waitForFrame)
        gameOver_2(gameOverType);
}

void GameManager::fallFrom(ObstacleObject& obstacle) {
    using enum ObstacleObject::Fall;
    PlayerAnimation& animation = *playerController->playerAnimation;
    const ObstacleObject::Fall fall = obstacle.fall();
    if (fall == Up) animation.PlayOnSpotDeath();
    if (fall == Over) animation.PlayTumble(), obstacle.obstacleAttacked();
    if (fall == Back) animation.PlayBackwardDeath();
    if (fall == Over)   // into the lane that it leaves
        playerController->fallTo({obstacle.object->position().x, 0, playerController->object->position().z});
    else
        playerController->fall();
    if (chaseController) chaseController->gameOver(Revive_GameoverType, &obstacle);
    if (fall == IntoWater) fallIntoWater(obstacle.object->position());
}

// They would hang before the camera and hide what happens to him.
void GameManager::takeCoinsAround() {
    constexpr float reach = 5;
    const Vector3 hero = playerController->object->position();
    for (CoinObject* coin : thingsAhead<CoinObject>())
        if (length(coin->object->position() - hero) < reach) coin->collectCoin();
}

// Everything that the run has brought is the player's.
void GameManager::bookRun() {
    isOver = true;
    if (coinGUICollection) coinGUICollection->gameOver();
    dataManager->gameOver();
    missionManager->gameOver();
    if (dataManager->isHighScore) GPGSManager::PostTopScore(dataManager->getHighScore());
}

// Whoever closes the game after his crash has ended the run, too.
void GameManager::onAppQuit() {
    if (shouldPlayerRun && !gameActive && !isOver) bookRun();
}

// The end of a run: it is booked, then the results are shown.
void GameManager::gameOver_2(GameOverType gameOverType) {
    gameActive = false;
    playerController->gameOver(gameOverType, nullptr, false);
    inputController->gameOver();
    bookRun();
    cameraController->gameOver(gameOverType);

    guiManager->showGUI(GUIState::EndGame);

    SocialManager::instance->UpdateWeeklyChallengePoints();
    LeaderBoardManager::GetFacebookFriendsData();
    playerController->playerAnimation->DisableHoldOnCatch();
    playerController->playerAnimation->setRunSpeed(1, 1);
}

// Older pieces hang below it.
Ref<InfiniteObject> GameManager::pieceBelowHero() const {
    const float hero = playerController->object->position().z;
    Ref<InfiniteObject> piece = infiniteObjectGenerator->GetLastPlatform();
    while (piece && piece->infiniteObjectParent && piece->infiniteObjectParent->object->position().z <= hero)
        piece = piece->infiniteObjectParent;
    return piece;
}

void GameManager::ClearFrontObstacles() {
    constexpr float freeRoad = 55;
    infiniteObjectGenerator->ClearRoad(freeRoad);
}

int GameManager::PositionIndexToSlot(int PositionIndex) { return (PositionIndex - 1) % 3 - 1; }
