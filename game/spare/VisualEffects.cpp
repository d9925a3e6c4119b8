#include "spare/VisualEffects.h"

#include "hud/TopLeftPanel.h"
#include "stage/model.h"

#include <cmath>

COMPONENT(ScrollTexture);
COMPONENT(TileAnimation);
COMPONENT(DestroyDisableEffect);
COMPONENT(ParticleMove);
COMPONENT(SafeBoxVFXController);
COMPONENT(FillObjectController);

void ScrollTexture::onFrame() {
    Vector2& offset = object->get<Model>()->material.offset;
    offset += scrollDir * frameTime();
    offset = Vector2(std::fmod(offset.x, 1.f), std::fmod(offset.y, 1.f));
}

void TileAnimation::onFrame() {
    const int cell = int(gameTime() * fps) % totalCells;
    const Vector2 size(1 / float(colCount), 1 / float(rowCount));
    Material& material = object->get<Model>()->material;
    material.scale = size;
    material.offset =
        Vector2(float(cell % colCount + colNumber), float(rowCount - 1 - cell / colCount - rowNumber)) * size;
}

void DestroyDisableEffect::onEnable() {
    callLater(delay, [this] { isDestroy ? object->destroy() : object->setActive(false); });
}

void SafeBoxVFXController::EnableVFX(int on) {
    for (const Ref<Emitter>& effect : {stars, rays}) {
        effect->object->setActive(on != 0);
        on ? effect->play() : effect->stop();
    }
}

void FillObjectController::EnableFillObject(int on) {
    const Ref<TopLeftPanel> panel = TopLeftPanel::instance;
    if (panel && panel->fillHolder) panel->fillHolder->setActive(on != 0);
}
