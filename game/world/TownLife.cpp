#include "world/TownLife.h"

#include "run/GameManager.h"
#include "stage/animation.h"

COMPONENT(TownLife);

void TownLife::onFrame() {
    const auto& game = GameManager::instance;   // none: somebody looks at it alone
    get<Animation>()->speed = !game || !game->gamePaused;
}
