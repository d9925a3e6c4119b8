#include "run/PlayerAnimation.h"

COMPONENT(PlayerAnimation);

void PlayerAnimation::init() {}
void PlayerAnimation::reset() {}
void PlayerAnimation::idle() {}
void PlayerAnimation::run() {}
void PlayerAnimation::setRunSpeed(float, float) {}
void PlayerAnimation::strafe(bool) {}
void PlayerAnimation::Flystrafe(bool) {}
void PlayerAnimation::SFlystrafe(bool) {}
void PlayerAnimation::Jump() {}
void PlayerAnimation::JumpFromSlide() {}
void PlayerAnimation::PerformHighStunt() {}
void PlayerAnimation::PerformLowStunt() {}
void PlayerAnimation::slide() {}
void PlayerAnimation::slideFromJump() {}
void PlayerAnimation::ReturnToRunState() {}
void PlayerAnimation::fly(bool) {}
void PlayerAnimation::Sfly(bool) {}
void PlayerAnimation::EnableHoverBoardMode(bool) {}
void PlayerAnimation::PlayBackwardDeath() {}
void PlayerAnimation::DisableBackwardDeath() {}
void PlayerAnimation::PlayOnSpotDeath() {}
void PlayerAnimation::PlayOnWaterDrop() {}
void PlayerAnimation::DisableHoldOnCatch() {}
void PlayerAnimation::MoveToIdleFromCatch() {}
void PlayerAnimation::StartMatkiCrash() {}
void PlayerAnimation::Deflect() {}
void PlayerAnimation::TriggerPanjaAttackSequence() {}
void PlayerAnimation::ShadowOffset(float) {}
void PlayerAnimation::DisablePlayerShadow(bool) {}
