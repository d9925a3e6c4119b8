#include "world/design/commands.h"

#include "app/options.h"
#include "base/SyncManager.h"
#include "boss/AIBrain.h"
#include "core/world.h"
#include "plugins/core/QxMainThreadHelper.h"
#include "run/CameraController.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/InfiniteObjectManager.h"
#include "world/LevelDesignHelper.h"
#include "world/design/BakeSpawner.h"
#include "world/design/LevelEditor.h"
#include "world/design/LevelView.h"
#include "world/design/NodeMenu.h"
#include "world/design/Organiser.h"
#include "world/design/PlatformConfigurator.h"

#include <algorithm>
#include <array>
#include <filesystem>

namespace {

// Where the caller of the game means it to lie.
std::string draftFolder() { return std::filesystem::absolute(*option("level")); }

// What is wrong with it is told, and left out.
void takeDraft(const std::string& folder) {
    LevelEditor level;
    level.read(folder);
    level.assemble(InfiniteObjectManager::instance->templatesForLevel());
    LevelDesignHelper::instance->take(level.levelDesign);
}

// The game stands still around an empty road.
Ref<LevelView> openWorkshop() {
    World& world = World::current();
    QxMainThreadHelper::CreateInstance();   // the game's services expect it, also those that stay off
    world.loadScene("Main");
    if (option("level")) takeDraft(draftFolder());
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

// Players don't get it yet.
void editDraft(const std::string& folder, const std::string& commands, const InfiniteObjectManager& track) {
    LevelEditor level;
    level.read(folder);
    if (edit(level, commands, track, folder + "/graph.svg") && level.assemble(track.templatesForLevel()))
        level.writeCanvases(folder);
}

bool showThing(const std::string& name) {
    const auto view = openWorkshop();
    Object* original = World::current().templateNamed(name);
    if (!original) return false;
    Object* thing = clone(original);
    if (const auto laid = thing->get<InfiniteObject>()) laid->activate();
    if (const auto hero = thing->get<PlayerController>()) hero->setEnabled(false);   // nobody rides here
    if (const auto enemy = thing->get<AIBrain>()) enemy->setEnabled(false);          // or hides
    thing->setActive(true);
    view->goAround(*thing);
    return true;
}

bool showPiece(const std::string& name) {
    const auto view = openWorkshop();
    const LevelDesign& level = LevelDesignHelper::instance->levelDesign;
    int layout = placeOf(level.platformDatas, name);
    if (layout < 0) layout = placeOf(level.platformDatas, {name.rbegin(), name.rend()});   // a phrase lies either way
    if (layout < 0) return false;
    const auto preview = view->get<PlatformConfigurator>();
    preview->platformData = &level.platformDatas[std::size_t(layout)];
    for (const PlatformGroupNodeData& node : level.platformCanvasData.nodes)
        for (std::size_t i = 0; i < node.platforms.size(); ++i)
            if (node.platforms[i] == layout) preview->sceneIndex = node.scenes[i];
    preview->SpawnToShow();
    view->showPiece();
    logNote(preview->platformData->name);
    return true;
}

bool showNode(const std::string& name) {
    const auto view = openWorkshop();
    const auto& nodes = LevelDesignHelper::instance->levelDesign.platformCanvasData.nodes;
    const int place = placeOf(nodes, name);
    if (place < 0) return false;
    const PlatformGroupNodeData& node = nodes[std::size_t(place)];
    const auto road = view->get<BakeSpawner>();
    road->SpawnNode(node);
    GameManager::instance->gameActive = GameManager::instance->shouldPlayerRun = true;   // else nobody slides
    view->followBot(road->platformLength * float(node.platforms.size()));
    logNote(node.name);
    return true;
}

}   // namespace

void checkDesign() {
    const Object* game = World::current().templateNamed("../Main");
    const auto track = game ? game->getInChildren<InfiniteObjectManager>(Hidden::Include) : nullptr;
    if (!track) return logError("the level has no track to lie on");
    const LevelDesign::Templates templates = track->templatesForLevel();
    if (!option("level")) return checkLevel(templates);
    if (const std::string* commands = option("edit")) return editDraft(draftFolder(), *commands, *track);
    publishLevel(draftFolder(), World::current().folder() + "/" + SyncManager::shippedFiles + "LevelDesign.txt",
                 templates);
}

bool showDesign(const std::string& kind, const std::string& name) {
    return (kind == "thing" && showThing(name)) || (kind == "piece" && showPiece(name)) ||
           (kind == "node" && showNode(name));
}
