#include "run/TestPowers.h"

#include "app/options.h"
#include "core/enums.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "run/PowerUpManager.h"

#include <sstream>

COMPONENT(TestPowers);

void TestPowers::onStart() {
    std::istringstream wishes(*option("power"));
    for (std::string wish; std::getline(wishes, wish, ',');) {
        const std::size_t at = wish.find('@');
        startTask(give(wish.substr(0, at), at == wish.npos ? 0 : std::atof(wish.c_str() + at + 1)));
    }
}

Task TestPowers::give(std::string name, double time) {
    co_await until([time] { return gameTime() >= time && GameManager::instance->gameActive; });
    if (int type = 0; enumNames<SpecialPowerUpTypes>().find(name, type))
        co_return PowerUpManager::instance->ActivateSpecialPowerUp(SpecialPowerUpTypes(type));
    if (name == "Matki") co_return GameManager::instance->activatePowerUp(PowerUpTypes::Matki, true);   // a pot is full
    clone(templateNamed("pickups/" + name))->setPosition(PlayerController::instance->object->position() + up);
}
