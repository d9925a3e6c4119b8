#include "world/design/commands.h"

#include "app/options.h"
#include "core/world.h"
#include "run/CameraController.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "run/SyncManager.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/InfiniteObjectManager.h"
#include "world/LevelDesignHelper.h"
#include "world/design/BakeSpawner.h"
#include "world/design/LevelEditor.h"
#include "world/design/LevelView.h"
#include "world/design/PlatformConfigurator.h"

#include <algorithm>
#include <array>

namespace {

// The game stands still around an empty road.
Ref<LevelView> openWorkshop() {
    World& world = World::current();
    world.loadScene("Main");
    world.step();   // everything begins
    InfiniteObjectGenerator::instance->reset();
    PlayerController::instance->object->setPosition(forward * -1000.f);   // no traffic sets off for him
    CameraController::instance->setEnabled(false);
    constexpr std::array kept = {"SavedGame", "Sounds", "Game", "Camera", "Daylight", "Backdrop", "PowerUps", "Track"};
    for (Object* root : std::vector(world.roots()))
        if (std::ranges::find(kept, root->name()) == kept.end()) root->setActive(false);
    const auto workshop = clone(templateNamed("design/Workshop"));
    workshop->setName("Workshop");
    const auto view = workshop->get<LevelView>();
    view->eye = CameraController::instance->object;
    return view;
}

template<class Things> auto named(const Things& things, const std::string& name) {
    return std::ranges::find_if(things, [&](const auto& thing) { return thing.name.find(name) != name.npos; });
}

bool showPiece(const std::string& name) {
    const auto view = openWorkshop();
    const LevelDesign& level = LevelDesignHelper::instance->levelDesign;
    const auto layout = named(level.platformDatas, name);
    if (layout == level.platformDatas.end()) return false;
    const auto preview = view->get<PlatformConfigurator>();
    preview->platformData = &*layout;
    for (const PlatformGroupNodeData& node : level.platformCanvasData.nodes)
        for (std::size_t i = 0; i < node.platforms.size(); ++i)
            if (node.platforms[i] == int(layout - level.platformDatas.begin())) preview->sceneIndex = node.scenes[i];
    preview->SpawnToShow();
    view->showPiece();
    logNote(layout->name);
    return true;
}

bool showNode(const std::string& name) {
    const auto view = openWorkshop();
    const auto& nodes = LevelDesignHelper::instance->levelDesign.platformCanvasData.nodes;
    const auto node = named(nodes, name);
    if (node == nodes.end()) return false;
    const auto road = view->get<BakeSpawner>();
    road->SpawnNode(*node);
    GameManager::instance->gameActive = GameManager::instance->shouldPlayerRun = true;   // else nobody slides
    view->followBot(road->platformLength * float(node->platforms.size()));
    logNote(node->name);
    return true;
}

}   // namespace

void checkDesign() {
    const Object* game = World::current().templateNamed("../Main");
    const auto track = game ? game->getInChildren<InfiniteObjectManager>(Hidden::Include) : nullptr;
    if (!track) return logError("the level has no track to lie on");
    const LevelDesign::Templates templates = {track->platforms.size(), track->scenes.size(), track->obstacles.size(),
                                              track->coins.size()};
    if (const std::string* folder = option("level"))
        publishLevel(*folder, World::current().folder() + "/" + SyncManager::shippedFiles + "LevelDesign.txt",
                     templates);
    else
        checkLevel(templates);
}

bool showDesign(const std::string& kind, const std::string& name) {
    return (kind == "piece" && showPiece(name)) || (kind == "node" && showNode(name));
}
