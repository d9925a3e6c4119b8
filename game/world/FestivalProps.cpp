#include "world/FestivalProps.h"

#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "stage/emitter.h"

COMPONENT(BannerDisplay);
COMPONENT(HoliJar);

void BannerDisplay::onEnable() {
    banner->setActive(linkedFestival != Festival::None && linkedFestival == GameManager::instance->activeFestival);
}

void HoliJar::onFrame() {
    if (Play || !GameManager::instance->gameActive) return;
    const Vector3 way = PlayerController::instance->object->position() - object->position();
    if (dot(way, way) >= startMoveSquaredDistance) return;
    Play = true;
    Vfx_Effect->get<Emitter>()->play();
}
