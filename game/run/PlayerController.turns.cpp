// Turns by a right angle, and pieces of track whose middle is a curve.
#include "run/PlayerController.h"
#include "run/GameManager.h"
#include "run/PowerUpManager.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/PlatformObject.h"

#include <cmath>

namespace {
constexpr float radians = 0.017453292f;
}

// Where his lane is, for a hero who looks along `yaw`.
void PlayerController::updateTargetPosition(float yaw) {
    const float along = std::cos(yaw * radians), across = std::sin(yaw * radians);
    if (curveTime >= 0 && curveTime <= 1 && platformObject) {
        const Vector3 middle = getCurvePoint(curveMoveDistance, true);
        targetPosition.x = middle.x, targetPosition.z = middle.z;
    } else {
        targetPosition.x = startPosition.x * std::abs(across) + turnOffset.x + curveOffset.x;
        targetPosition.z = startPosition.z * std::abs(along) + turnOffset.z + curveOffset.z;
    }
    const float aside = infiniteObjectGenerator->slotDistance * float(currentSlotPosition);
    targetPosition.x += aside * along;
    targetPosition.z -= aside * across;
}

void PlayerController::faceTargetRotation() {
    if (object->rotation() == targetRotation) return;
    const float angle = angleBetween(object->rotation(), targetRotation);
    const float step = lerp(slowRotationSpeed, fastRotationSpeed, angle / 45);
    object->setRotation(turnTowards(object->rotation(), targetRotation, step));
}

void PlayerController::checkForCurvedPlatform() {
    if (platformObject->curveLength > 0) {
        curveTime = curveMoveDistance = 0, curveDistanceMapIndex = 0;
        followCurve = !abovePlatform(true);
    } else if (curveTime > 0) {
        curveTime = -1, followCurve = false;
        turnOffset = infiniteObjectGenerator->getTurnOffset();
        infiniteObjectGenerator->moveDirection = platformObject->object->forward();
        lookAlong(platformObject->object->forward());
        updateTargetPosition(toEuler(targetRotation).y);
    }
}

// Keeps him where he is beside the new direction's middle.
void PlayerController::lookAlong(Vector3 direction) {
    targetRotation = lookRotation(direction);
    const float yaw = toEuler(targetRotation).y * radians;
    const Vector3 away = object->position() - startPosition - turnOffset;
    curveOffset = {away.x * std::abs(std::sin(yaw)), 0, away.z * std::abs(std::cos(yaw))};
}

// Each stretch of the curve bends between the middles of its neighbours.
Vector3 PlayerController::getCurvePoint(float distance, bool updateMapIndex) {
    const auto& ends = platformObject->curveIndexDistanceMap;
    const auto& points = platformObject->controlPoints;
    int i = curveDistanceMapIndex;
    if (distance > ends.at(i) && i + 1 < int(ends.size())) ++i;
    if (updateMapIndex) curveDistanceMapIndex = i;
    const float begin = i > 0 ? ends.at(i - 1) : 0;
    const Vector3 from = i > 0 ? lerp(points.at(i), points.at(i + 1), 0.5f) : points.at(0);
    const bool last = int(points.size()) == i + 3;
    const Vector3 to = last ? points.at(i + 2) : lerp(points.at(i + 1), points.at(i + 2), 0.5f);
    const float share = clamp01((distance - begin) / (ends.at(i) - begin));
    return platformObject->object->toWorld(bezier(from, points.at(i + 1), to, share));
}

void PlayerController::followTheCurve() {
    if (curveTime < 0 || !platformObject) return;
    curveTime = clamp01(curveMoveDistance / platformObject->curveLength);
    if (curveTime < 1 && followCurve) {
        updateTargetPosition(object->angles().y);
        const Vector3 here = getCurvePoint(curveMoveDistance, true);
        const Vector3 ahead = getCurvePoint(curveMoveDistance + 2 * forwardSpeed, false);
        const Vector3 direction = normalized({ahead.x - here.x, 0, ahead.z - here.z});
        targetRotation = lookRotation(direction);
        infiniteObjectGenerator->moveDirection = direction;
    }
    if (!gameManager->goBackinTutorial) curveMoveDistance += forwardSpeed;
}

// A swipe turns him at once, or, where turns are restricted, arms the trigger at the corner for a moment.
bool PlayerController::turn(bool rightTurn, bool fromInputManager) {
    if (gameTime() - turnTime < simultaneousTurnPreventionTime) return false;
    lookDown();
    const bool armsOnly = restrictTurns && (restrictTurnsToTurnTrigger || !abovePlatform(true));
    if (fromInputManager && armsOnly) {
        turnRequestTime = gameTime(), turnRightRequest = rightTurn;
        return false;
    }
    if (!fromInputManager && !turnsByHimself()) {
        if (!gameManager->godMode && !wasToldToTurn()) return false;
        if (armsOnly) rightTurn = turnRightRequest;
    }
    if (!platformObject) return false;
    takeTurn(rightTurn);
    return true;
}

bool PlayerController::turnsByHimself() const {
    return autoTurn || rushes() || powerUpManager->isPowerUpActive(PowerUpTypes::Invincibility);
}

bool PlayerController::wasToldToTurn() const {
    return restrictTurns && abovePlatform(true) && gameTime() - turnRequestTime <= turnGracePeriod;
}

void PlayerController::takeTurn(bool right) {
    turnTime = gameTime();
    const Vector3 direction = platformObject->object->right() * (right ? 1.f : -1.f);
    const bool curved = platformObject->curveLength > 0, aboveTurn = abovePlatform(true);
    turnOffset = infiniteObjectGenerator->updateSpawnDirection(direction, !curved, right, aboveTurn);
    if (curved) return void(followCurve = true);
    lookAlong(direction);
    if (aboveTurn) updateTargetPosition(toEuler(targetRotation).y);
}
