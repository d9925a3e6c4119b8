#include "world/TutorialTrigger.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "hud/NewBest.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "run/CameraController.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "run/isHero.h"
#include "ui/AudioManager.h"
#include "widgets/widgets.h"
#include "world/InfiniteObjectGenerator.h"

COMPONENT(TutorialTrigger);

namespace {

constexpr TutorialTrigger::Swipe toJump{180, "UI_Jump"}, toSlide{0, "UI_Slide"}, toLeft{-90, "UI_Left"},
    toRight{90, "UI_Right"};

constexpr float wayBackTime = 0.3f;

}   // namespace

void TutorialTrigger::onTriggerEnter(Collider& other) {
    if (!GameManager::instance->showTutorial || !isHero(other) || reached) return;
    reached = true;
    if (stageBefore != A_TutorialStage::None) reportStage();
    if (stage == A_TutorialStage::None) endLesson();
}

void TutorialTrigger::onFrame() {
    if (!reached) return;
    const Swipe* swipe = askedFor();
    const Swipe* said = GameManager::instance->_gamePaused ? nullptr : swipe;   // the countdown stands in its place
    if (said != shown) show(said);
    letWorldWait(swipe == &toJump || swipe == &toSlide);
}

float TutorialTrigger::wayToRow() const {
    return object->position().z + rowDistance - PlayerController::instance->object->position().z;
}

void TutorialTrigger::onDisable() {
    if (shown) show(nullptr);
    letWorldWait(reached = false);
}

// First into the lane that is free, then over the row or under it.
const TutorialTrigger::Swipe* TutorialTrigger::askedFor() const {
    const GameManager& game = *GameManager::instance;
    const float left = wayToRow();
    if (!game.showTutorial || !game.gameActive || game.goBackinTutorial || stage == A_TutorialStage::None || left < 0)
        return nullptr;
    const PlayerController& hero = *game.playerController;

    const int lane = int(hero.currentSlotPosition), freeLane = stage == A_TutorialStage::Left ? -1 : 0;
    if (lane != freeLane) return lane > freeLane ? &toLeft : &toRight;
    if (left > moveDistance || hero.inAir() || hero.isSliding) return nullptr;
    if (stage == A_TutorialStage::Jump) return &toJump;
    return stage == A_TutorialStage::Skid ? &toSlide : nullptr;
}

void TutorialTrigger::show(const Swipe* swipe) {
    shown = swipe;
    const Ref<Object> sign = InfiniteObjectGenerator::instance->TutorialArrow;
    if (!sign) return;        // the game closes
    sign->setActive(false);   // its movement begins anew
    if (!swipe) return;
    sign->child("Way")->setLocalAngles({0, 0, swipe->angle});
    sign->child("Way/Finger")->setLocalAngles({0, 0, -swipe->angle});   // the hand stays upright
    sign->child("Text")->get<Label>()->text = Globals::GetText(swipe->text);
    sign->setActive(true);
}

void TutorialTrigger::letWorldWait(bool wait) {
    if (wait == worldWaits) return;
    worldWaits = wait;
    if (const auto hero = PlayerController::instance) hero->slowDownWorld = wait;
}

void TutorialTrigger::reportStage() const {
    static constexpr const char* swipes[] = {"", "Up", "Down", "Left", "Right"};
    AudioManager::instance->playSoundEffect(SoundEffects::CheckPointSFX);
    FirebaseAnalyticsManager::SendAnalyticEvent_FTUE(stageBefore);
    if (int(stageBefore) <= stagesDone) return;
    stagesDone = int(stageBefore);
    QxAnalyticsManager::SendEvent_RevoruMarvek("FTUE", swipes[stagesDone]);
}

void TutorialTrigger::endLesson() {
    GameManager::instance->showTutorial = false;
    DataManager::instance->setTutorialState(false);
    FirebaseAnalyticsManager::SendAnalyticEvent_tutorial_complete();
    NewBest::cheer("UI_Tutorial_Completed");
}

// The road runs backward for a moment.
void TutorialTrigger::tryAgain() {
    GameManager& game = *GameManager::instance;
    if (game.goBackinTutorial) return;
    game.goBackinTutorial = true;
    AudioManager::instance->playSoundEffect(SoundEffects::Stumble);
    Globals::Toast("Toast_Swipe");
    game.callLater(wayBackTime, [&game] { game.goBackinTutorial = false; });
}
