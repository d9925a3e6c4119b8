#include "run/CameraController.h"

#include "run/ChaseController.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "run/PowerUpManager.h"

COMPONENT(CameraController);

static constexpr int ride = 0, fallen = 1;   // among the modes

void CameraController::onCreate() {
    instance = this;
    startPosition = object->position();
    startRotation = object->rotation();
    usualView = defaultCamera->view, usualNearest = defaultCamera->nearest;
    usualClearance = defaultCamera->clearance;
}

void CameraController::SetReferences(PlayerController* player) {
    playerController = player;
    targetPosition = inGamePosition;
    targetRotation = fromEuler(inGameRotation);
}

void CameraController::startGame(bool) {
    gameActive = true;
    GameManager::instance->onPauseGame.add(this, &CameraController::gamePaused);
    stopShake();
}

void CameraController::gameOver(GameOverType) {
    gameActive = false;
    GameManager::instance->onPauseGame.remove(this, &CameraController::gamePaused);
}

void CameraController::reset() {
    SwitchMagicCamera(false);
    object->setPosition(startPosition);
    object->setRotation(startRotation);
    activeLevel = CameraLevelTypes::Ground;
    defaultCamera->view = usualView, defaultCamera->nearest = usualNearest, sleighRoom = 0;
    setEnabled(true);
}

// Close behind the hero's wheel; from there it draws back when he sets off.
void CameraController::SetCamPositionForPeep() { object->setPosition({0.15f, -0.08f, 8.75f}); }

void CameraController::gamePaused(bool paused) {
    setEnabled(!paused);
    if (specialCamAnimator) specialCamAnimator->speed = paused ? 0 : 1;
}

void CameraController::onLateFrame() {
    if (!GameManager::instance->shouldPlayerRun || !playerController) return;
    ActiveMode = playerController->bDeathAnimatPlaying ? fallen : ride;
    identifyState();
    identifyLevel();
    if (activeState == CameraStates::Narrative || activeState == CameraStates::Static) return;
    // It takes a firmer hold of a flying hero, and lets go when he is down again.
    moveSpeed = followsFlight() ? lerp(moveSpeed, flightFollowSpeed, followSpeed * frameTime()) : followSpeed;
    const bool sleigh = flies() && PowerUpManager::instance->isPowerUpActive(PowerUpTypes::Sleigh);
    sleighRoom = lerp(sleighRoom, sleigh, followSpeed * frameTime());
    turnTowardsTarget();
    widenView();
    follow();
    if (shakeLeft > 0) shakeOn();
    lookThroughTheTown();
}

// Firmer the farther he is aside: who crosses two lanes at once stays in the picture.
void CameraController::follow() {
    const Vector3 from = object->position(), to = place();
    const float hold = moveSpeed * frameTime(), aside = to.x - from.x;
    Vector3 at = lerp(from, to, hold);
    if (ActiveMode == ride) at.x = lerp(from.x, to.x, hold * (1 + asideHold * aside * aside));
    object->setPosition(at);
}

// While the hero flies, until he is down again, gates and banners come between: whatever is not beyond him fades, and
// what is much nearer is left out.
void CameraController::lookThroughTheTown() {
    const float away = distance(object->position(), playerController->object->position());
    defaultCamera->nearest = followsFlight() ? std::max(usualNearest, 0.6f * away) : usualNearest;
    float& clearance = defaultCamera->clearance;
    clearance = lerp(clearance, followsFlight() ? 2 * away : usualClearance, followSpeed * frameTime());
}

bool CameraController::flies() const { return playerController->dronesActive; }

bool CameraController::followsFlight() const {
    return activeState == CameraStates::OffsetBasedFollower && ActiveMode == ride;
}

void CameraController::identifyState() {
    if (cameraModes.at(ActiveMode).defaultCameraType != CameraStates::LevelBasedFollower || flies())
        activeState = CameraStates::OffsetBasedFollower;
    else if (playerController->object->position().y < 2)
        activeState = CameraStates::LevelBasedFollower;
}

void CameraController::identifyLevel() {
    const bool onSlope = playerController->abovePlatform(false) || playerController->isThrown;
    const bool high = playerController->GetPlatformHeight() > levels.at(0).triggerUpHeight;
    if (activeLevel == CameraLevelTypes::Ground && (high || onSlope)) {
        activeLevel = CameraLevelTypes::Truck;
    } else if (activeLevel == CameraLevelTypes::Truck && !high && !onSlope) {
        if (playerController->object->position().y < levels.at(1).triggerDownHeight)
            activeLevel = CameraLevelTypes::Ground;
    }
}

// Straight ahead, but behind a turn of the road.
Quaternion CameraController::heading() const { return playerController->object->rotation(); }

// Where it wants to be.
Vector3 CameraController::place() const {
    const Vector3 hero = playerController->object->position();
    const Vector3 offset = cameraModes.at(ActiveMode).positionOffset + sleighRoom * Vector3(0, 1, -2);
    Vector3 place = hero + heading() * offset;
    if (activeState == CameraStates::LevelBasedFollower)
        place.y = std::max(levelHeight() - 0.4f * swiftness(), hero.y + headroom);
    if (ActiveMode == fallen && ChaseController::instance)   // both are in the picture
        place.x = lerp(hero.x, ChaseController::instance->object->position().x, 0.28f);
    return place;
}

// It rises no faster than the hero does, and goes down with him into a valley: he would sink out of the picture.
float CameraController::levelHeight() const {
    const CameraLevel &road = levels.at(0), &level = levels.at(int(activeLevel));
    const PlayerController& hero = *playerController;
    const float height = hero.isThrown ? hero.object->position().y : hero.GetPlatformHeight();
    if (height < road.floorHeight) return road.targetHeight + height - road.floorHeight;
    if (level.floorHeight <= road.floorHeight) return level.targetHeight;
    return lerp(road.targetHeight, level.targetHeight,
                (height - road.floorHeight) / (level.floorHeight - road.floorHeight));
}

// 0 at 17 m/s, 1 at the fastest.
float CameraController::swiftness() const { return clamp01((playerController->forwardSpeed / frameTime() - 17) / 6); }

// From higher up it looks at where he will land.
void CameraController::turnTowardsTarget() {
    constexpr float degreesAMetre = 4;
    const CameraMode& mode = cameraModes.at(ActiveMode);
    const bool onRoad = activeState == CameraStates::LevelBasedFollower;
    const float raised = onRoad ? std::max(object->position().y - levelHeight(), 0.f) : 0;
    Quaternion wanted = heading() * fromEuler(mode.rotationOffset + right * raised * degreesAMetre);
    if (mode.lookAtPlayer)
        wanted = targetRotation =
            lookRotation(playerController->object->position() + mode.lookAtOffset - object->position());
    object->setRotation(lerp(object->rotation(), wanted, rotationSpeed * frameTime()));
}

// The town flies past at the edges: that is what speed looks like.
void CameraController::widenView() {
    const float wanted = usualView + speedView * swiftness() + (playerController->rushes() ? rushView : 0);
    defaultCamera->view = lerp(defaultCamera->view, wanted, 3 * frameTime());
}

void CameraController::shake() {
    if (shakeLeft <= 0) shakeLeft = shakeDuration;
}

void CameraController::shakeOn() {
    const float most = shakeIntensity * shakeLeft / shakeDuration;
    Random& random = effectsRandom();
    const Vector3 jolt{random.range(-most, most), random.range(-most, most), random.range(-most, most)};
    object->setRotation(heading() * fromEuler(inGameRotation + jolt));
    shakeLeft -= frameTime();
}

void CameraController::SwitchMagicCamera(bool toggle) {
    if (!specialCamera) return;
    defaultCamera->setEnabled(!toggle);
    specialCamera->setEnabled(toggle);
    galaxy->setActive(toggle);
}

void CameraController::PlayPanjaZoom() {
    if (specialCamAnimator) specialCamAnimator->trigger("PanjaAttack");
}

bool CameraController::isInGameTransform() const {
    return targetPosition == inGamePosition && near(toEuler(targetRotation), inGameRotation);
}

void CameraController::transitionHeight(float amount) { object->move({0, -amount, 0}); }
