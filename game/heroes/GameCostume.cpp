#include "heroes/GameCostume.h"

#include "heroes/Costume.h"
#include "run/GameManager.h"
#include "stage/animation.h"

COMPONENT(GameCostume);
COMPONENT(PlayerDummy);
COMPONENT(PlayerMaterialSwaper);

void GameCostume::onEnable() {
    CharacterManager::instance->onNewLook.add(this, &GameCostume::SetCharacterCostume);
    SetCharacterCostume();
}

void GameCostume::onDisable() { CharacterManager::instance->onNewLook.remove(this, &GameCostume::SetCharacterCostume); }

void GameCostume::SetCharacterCostume() {
    const bool changes = CharacterManager::instance->CurrentSelChar() == CharacterType::POLICE;
    for (Clothes kind : Costume::kinds) {
        Model& model = *pieces[std::size_t(kind)];
        const int piece = changes ? Costume::worn(kind) : 0;
        model.part = Costume::part(kind, piece);
        model.object->setActive(piece > 0);
    }
}

void PlayerDummy::onStart() {
    CharacterManager::instance->onNewLook.add(this, &PlayerDummy::dress);
    dress();
}

void PlayerDummy::dress() {
    const CharacterManager& riders = *CharacterManager::instance;
    body->part = CharacterManager::pictureName(riders.CurrentSelChar());
    body->file = "cast/" + body->part + ".glb";
    body->get<PlayerMaterialSwaper>()->SwapMaterial();
    SwitchBike(int(riders.CurrentSelBike()));
}

void PlayerDummy::SwitchBike(int bikeType) { bike->file = "cast/bike_" + std::to_string(bikeType + 1) + ".glb"; }

// The powdered ones have no clips of their own.
void PlayerMaterialSwaper::SwapMaterial() {
    if (GameManager::instance->activeFestival != Festival::Holi) return;
    const auto model = get<Model>();
    object->getInParents<Animation>()->rig = "cast/" + model->part + ".glb";
    model->file = "cast/powdered.glb";
}
