#include "spare/EventMaterialSwaper.h"

#include "run/GameManager.h"

COMPONENT(EventMaterialSwaper);

void EventMaterialSwaper::onEnable() {
    if (GameManager::instance->activeFestival == Festival::Holi) SwapMaterial();
}

void EventMaterialSwaper::SwapMaterial() {
    if (skinMeshMat && !mat.name.empty()) skinMeshMat->material = mat;
}
