#include "run/PlayerAnimation.h"

#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "ui/AudioManager.h"

COMPONENT(PlayerAnimation);

void PlayerAnimation::onCreate() {
    animator = get<Animator>();
    clips = get<ClipPlayer>();
    for (Model* model : object->getAllInChildren<Model>(Hidden::Include))
        models.push_back(model), glows.push_back(model->material.glow);
    highStuntIndices.Initialize(highStuntCount, 1);
    lowStuntIndices.Initialize(lowStuntCount, 1);
    jumpIndices.Initialize(jumpCount, 1);
}

void PlayerAnimation::onEnable() { GameManager::instance->onPauseGame.add(this, &PlayerAnimation::onPauseGame); }

void PlayerAnimation::onDisable() { GameManager::instance->onPauseGame.remove(this, &PlayerAnimation::onPauseGame); }

void PlayerAnimation::onPauseGame(bool paused) {
    if (useStateMachine)
        animator->speed = paused ? 0 : 1;
    else
        clips->speed = paused ? 0 : 1;
}

void PlayerAnimation::reset() {
    if (!useStateMachine) return clips->play("Idle");
    stopAllTasks();
    animator->restart();
    animator->speed = 1.1f;
}

void PlayerAnimation::idle() {
    if (!useStateMachine) clips->play("Idle");
}

void PlayerAnimation::run() {
    if (!useStateMachine) return clips->play("Run", runTransitionTime);
    for (const char* other : {"ShopIdle", "RunSlide1", "RunSlide2"}) animator->set(other, false);
}

// He pedals faster with the road; a leap or a slide takes as long at any speed.
void PlayerAnimation::setRunSpeed(float speed, float) {
    if (!useStateMachine) return;
    const auto hero = PlayerController::instance;
    const bool moves = hero && (hero->isJumping || hero->isSliding);
    animator->set("Speed", speed);
    animator->set("Moves", moves);
    animator->speed = moves && speed > 0 ? 1.1f : clamp((speed - 13) / 7 * 0.5f + 1.1f, 0, 2);
}

// Long enough for the state machine to act on it; for a fall, until it has.
Task PlayerAnimation::playOnce(std::string name) {
    animator->set(name, true);
    if (animator->get("HoldonCatch") != 0)
        co_await until([&] { return animator->state() == name; });
    else
        co_await realSeconds(0.1);
    animator->set(name, false);
}

void PlayerAnimation::playInRun(std::initializer_list<SoundEffects> sounds) {
    if (!GameManager::instance->gameActive) return;
    for (SoundEffects sound : sounds) AudioManager::instance->playSoundEffect(sound);
}

// He pedals now and then.
void PlayerAnimation::PlayBikeLoopSFX() {
    if (effectsRandom().range(0, 5) < 3) playInRun({SoundEffects::BikeLoopSFX});
}

void PlayerAnimation::strafe(bool right) {
    startTask(playOnce(right ? "RunRightStrafe" : "RunLeftStrafe"));
    AudioManager::instance->playSoundEffect(SoundEffects::StrafeSfx);
    AudioManager::instance->playSoundEffect(SoundEffects::BikeStrafeSFX);
}

void PlayerAnimation::Flystrafe(bool right) { startTask(playOnce(right ? "FlyRightStrafe" : "FlyLeftStrafe")); }

void PlayerAnimation::SFlystrafe(bool right) { startTask(playOnce(right ? "SFlyRightStrafe" : "SFlyLeftStrafe")); }

// A landing just before doesn't end it. It ends the finishing move, but never before the blow.
void PlayerAnimation::begin(std::string_view move) {
    animator->set("OnGround", false);
    if (strikes() && GameManager::instance->bDisableControlsAfterCollision) return;
    if (strikes()) object->send("AttackEnd");
    animator->trigger(move);
}

void PlayerAnimation::jump(bool withSwing) {
    playInRun({SoundEffects::Jump_Sound});
    if (withSwing) playInRun({SoundEffects::JumpSfx});
    animator->set("JumpVariation", jumpCount > 1 ? float(jumpIndices.GetNextShuffledValue()) : 0);
    begin("Jump");
}

void PlayerAnimation::Jump() { jump(true); }
void PlayerAnimation::JumpFromSlide() { jump(false); }

void PlayerAnimation::PerformHighStunt() {
    playInRun({SoundEffects::Jump_Sound});
    animator->set("HighStunt", float(highStuntIndices.GetNextShuffledValue() + 1));
    begin("PlayHighStunt");
}

void PlayerAnimation::PerformLowStunt() {
    playInRun({SoundEffects::Jump_Sound});
    animator->set("LowStunt", float(lowStuntIndices.GetNextShuffledValue() + 1));
    begin("PlayLowStunt");
}

void PlayerAnimation::slide() {
    playInRun({SoundEffects::SlideSound});
    begin("RunSlide1");
}

void PlayerAnimation::slideFromJump() {
    playInRun({SoundEffects::SlideSound});
    begin("RunSlide2");
}

// A jump or a slide goes on.
void PlayerAnimation::Deflect() {
    if (animator->get("Moves") == 0) animator->trigger("Deflect1");
}

void PlayerAnimation::ReturnToRunState() { startTask(playOnce("OnGround")); }

// A move that has only just begun must not lift him up again.
void PlayerAnimation::die() {
    stopTask<&PlayerAnimation::playOnce>();
    for (const char* move :
         {"Stumble", "Jump", "PlayHighStunt", "PlayLowStunt", "RunSlide1", "RunSlide2", "RunLeftStrafe",
          "RunRightStrafe", "FlyLeftStrafe", "FlyRightStrafe", "SFlyLeftStrafe", "SFlyRightStrafe", "OnGround"})
        animator->set(move, 0);
    animator->set("Speed", 0);
    animator->set("HoldonCatch", true);
    animator->speed = 1.1f;
}

void PlayerAnimation::StartWickedAnimation() {
    animator->set("bTurnFront", false);
    animator->trigger("TurnToCamera");
}

void PlayerAnimation::PlayBackwardDeath() {
    die();
    startTask(playOnce("BackwardDeath"));
}

// Head over heels across something low.
void PlayerAnimation::PlayTumble() {
    die();
    startTask(playOnce("Tumble"));
}

void PlayerAnimation::PlayOnSpotDeath() {
    die();
    animator->trigger("OnSpotDeath");
}

void PlayerAnimation::PlayOnWaterDrop() {
    ShadowOffset(100);
    die();
    startTask(playOnce("WaterDrop"));
    callLater(0.35, [this] { splash(); });   // then he is at the surface
}

void PlayerAnimation::splash() {
    if (const auto& water = PlayerController::instance->waterSplash) water->setActive(true);
    AudioManager::instance->playSoundEffect(SoundEffects::ObstacleCollisionWater);
}

void PlayerAnimation::MoveToIdleFromCatch() {
    animator->set("HoldonCatch", false);
    animator->trigger("Reset");
}

void PlayerAnimation::PeepEntry() {
    animator->trigger("Peepentry");
    callLater(0.5, [this] { animator->trigger("PeepLoop"); });
}

void PlayerAnimation::PeepExit() { startTask(playOnce("PeepExit")); }

void PlayerAnimation::ShadowOffset(float offset) {
    for (const auto& model : models) model->material.shadowOffset = offset - 0.9f;
}

void PlayerAnimation::ShadowFloor(float height) {
    for (const auto& model : models) model->floor = height;
}

void PlayerAnimation::Shine(float strength) {
    for (std::size_t i = 0; i < models.size(); ++i) {
        models[i]->material.rim = 1 + 40 * strength;
        models[i]->material.glow = glows[i] + 0.9f * strength;
    }
}

void PlayerAnimation::DisablePlayerShadow(bool on) {
    for (const auto& model : models) model->material.castsShadow = on;
}
