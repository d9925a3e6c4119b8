#include "hud/NewBest.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "stage/emitter.h"
#include "ui/AudioManager.h"

COMPONENT(NewBest);

void NewBest::onFrame() {
    const int best = DataManager::instance->getHighScore(), score = DataManager::instance->getScore(false);
    if (score <= best) cheered = false;
    const GameManager& game = *GameManager::instance;
    if (score <= best || best == 0 || cheered || !game.gameActive) return;
    if (game.isBossFightActive || moment->isActive()) return;   // it would hide the boss, or another cheer
    cheered = true;
    cheer("UI_New_Best");
}

void NewBest::cheer(const std::string& textId) {
    PlayerController::instance->object->child("Confetti")->get<Emitter>()->play();
    AudioManager::instance->playSoundEffect(SoundEffects::LevelUp);
    instance->restartTask(instance->show(textId));
}

Task NewBest::show(std::string textId) {
    moment->setActive(false);   // it begins anew
    line->text = Globals::GetText(textId);
    moment->setActive(true);
    co_await seconds(shownFor);
    const auto light = moment->get<AlphaTween>();
    light->play(false);
    co_await seconds(light->duration);
    moment->setActive(false);
}
