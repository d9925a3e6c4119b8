#include "intro/NarrativeManager.h"

#include "app/run.h"
#include "base/DataManager.h"
#include "boss/AIManager.h"
#include "run/CameraController.h"
#include "run/ChaseController.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "stage/animator.h"
#include "stage/model.h"
#include "ui/AudioManager.h"
#include "ui/TooEarly.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/SceneObject.h"
#include "world/Skies.h"

#include <algorithm>

COMPONENT(NarrativeManager);

constexpr float pavingHeight = 0.06f;   // above the road: shadows fall on the stage as on a roof

void NarrativeManager::onCreate() {
    instance = this;
    timeline = get<ClipPlayer>();
    rideView = mainCamera->defaultCamera->view, rideClearance = mainCamera->defaultCamera->clearance;
}

// --- Behind the menu ---

void NarrativeManager::InitializeNarrative() {
    leaves = widens = false;
    profile.profileRoot->setActive(false);
    profile.profileRoot->setActive(true);   // everybody begins anew
    profile.player->setActive(true);
    standOn(pavingHeight);
    profile.opponent->setActive(false);
    setPace(1);
    timeline->sample("Entry", 0);
    hideTown();
    if (const auto neighbour = ChaseController::instance) {
        neighbour->object->setPosition(profile.bed->position());
        neighbour->object->setRotation(profile.bed->rotation());
        neighbour->Snooze();
    }

    Object& camera = *mainCamera->object;
    camera.setParent(profile.cameraParent);
    camera.setLocalPosition(zero), camera.setLocalRotation(noTurn);
    mainCamera->defaultCamera->view = view, mainCamera->defaultCamera->clearance = 0;
    mainCamera->SetState(CameraStates::Narrative);
}

void NarrativeManager::standOn(float floor) const {
    for (Model* part : profile.player->getAllInChildren<Model>()) part->floor = floor;
}

// The set stands where the town's first houses are. They come back where they are laid next.
void NarrativeManager::hideTown() const {
    const float end = object->position().z;
    for (SceneObject* piece : InfiniteObjectGenerator::instance->object->getAllInChildren<SceneObject>())
        if (piece->object->position().z < end)
            for (Model* model : piece->object->getAllInChildren<Model>()) model->setEnabled(false);
}

// --- From there to the ride ---

void NarrativeManager::PlayNarrativeExit() {
    if (std::exchange(leaves, true)) return;
    AudioManager::instance->playBackgroundMusic(false, {});
    timeline->play("Exit");
}

void NarrativeManager::onFrame() {
    if (!leaves) return;
    const auto touches = [](const Finger& finger) { return finger.phase == TouchPhase::Began; };
    if (std::ranges::any_of(fingers(), touches) && !TooEarly::catches()) setPace(hurry);
    constexpr float widening = 7;   // degrees a second
    float& lens = mainCamera->defaultCamera->view;
    if (widens) lens = moveTowards(lens, rideView, widening * frameTime() * timeline->speed);
}

void NarrativeManager::WidenView() { widens = true; }

void NarrativeManager::setPace(float pace) const {
    for (Animation* animation : object->getAllInChildren<Animation>(Hidden::Include)) animation->speed = pace;
}

void NarrativeManager::PlayAdditionalAnimation(int i) {
    const NarrativeAnimation& next = profile.additionalAnimations.at(std::size_t(i));
    next.figure->object->setActive(true);
    next.figure->play(next.clip, next.fade);
}

void NarrativeManager::PlaySFX(int i) { AudioManager::instance->playSoundEffect(profile.sfx.at(std::size_t(i))); }

// Its first bar lasts until the hero can be steered.
void NarrativeManager::PlayRideMusic() {
    AudioManager& audio = *AudioManager::instance;
    audio.playBackgroundMusic(true, audio.backgroundMusic_InGame);
}

void NarrativeManager::WakeNeighbour() {
    if (const auto neighbour = ChaseController::instance) neighbour->Wake();
}

// The hero's wheels are on it, and the light of the street comes up.
void NarrativeManager::ReachRoad() {
    standOn(0);
    Skies::instance->setOff();
}

void NarrativeManager::SwitchToActiveAI() {
    profile.opponent->setActive(false);
    GameManager::instance->enemy->StartRun();
}

// The hero and the boss take their figures' places, the hero in the same pose.
void NarrativeManager::NarrativeEnded() {
    leaves = false;
    mainCamera->object->setParent(nullptr);
    mainCamera->defaultCamera->view = rideView, mainCamera->defaultCamera->clearance = rideClearance;
    mainCamera->SetState(CameraStates::LevelBasedFollower);
    SwitchToActiveAI();
    profile.profileRoot->setActive(false);
    GameManager::instance->StartGamePlay(false);
    PlayerController::instance->get<Animator>()->go("Run");
    PlayerController::instance->setOff();
}
