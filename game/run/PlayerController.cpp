#include "run/PlayerController.h"

COMPONENT(PlayerController);

void PlayerController::onCreate() { instance = this; }
void PlayerController::onEnable() {}
void PlayerController::onFrame() {}
void PlayerController::onLateFrame() {}
void PlayerController::onDestroy() {}
void PlayerController::init() {}
void PlayerController::reset() {}
void PlayerController::startGame() {}
void PlayerController::Run() {}
void PlayerController::gameOver(GameOverType, ObstacleObject*, bool) {}
void PlayerController::SetStartUpPositionAndRotation() {}
void PlayerController::SetPlayerRunAnimation() {}
void PlayerController::StartIdleAnim() {}
void PlayerController::EnableDisablePlayer(bool) {}
void PlayerController::RegisterPauseEvent() {}
void PlayerController::RemoveReferance() {}
void PlayerController::gamePaused(bool) {}
void PlayerController::changeSlots(bool) {}
void PlayerController::changeSlots(SlotPosition, bool) {}
void PlayerController::jump(bool) {}
void PlayerController::AutoJump(bool, float, AutoJumperType) {}
void PlayerController::slide() {}
bool PlayerController::turn(bool, bool) { return false; }
void PlayerController::transitionHeight(float) {}
bool PlayerController::abovePlatform(bool) const { return false; }
float PlayerController::GetPlatformHeight() const { return 0; }
bool PlayerController::stumbleOnCollision(Vector3, const std::string&) { return false; }
void PlayerController::obstacleCollision(Object*, Vector3) {}
void PlayerController::ActivatePlayerBlink() {}
void PlayerController::DeActivatePlayerBlink(int) {}
void PlayerController::SwitchBike(int) {}
void PlayerController::coinCollected() {}
void PlayerController::ResetParticles() {}
