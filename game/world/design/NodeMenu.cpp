#include "world/design/NodeMenu.h"

#include "core/files.h"
#include "world/design/Drawing.h"
#include "world/design/Organiser.h"

#include <sstream>
#include <stdexcept>

namespace {

using Words = std::vector<std::string>;

struct Desk {
    LevelEditor& level;
    Organiser organiser;
    const std::string& picture;
};

std::invalid_argument missing(const std::string& what) { return std::invalid_argument("there is no " + what); }

template<class Things> std::size_t find(const Things& things, const std::string& name, const std::string& kind) {
    const int place = placeOf(things, name);
    if (place < 0) throw missing(kind + " " + name);
    return std::size_t(place);
}

std::size_t findRoad(const Desk& desk, const std::string& name) {
    return find(desk.level.platformCanvas.nodes, name, "node of the road");
}

PlatformGroupNode& road(Desk& desk, const std::string& name) {
    return desk.level.platformCanvas.nodes[findRoad(desk, name)];
}

// Hands over all nodes of the graph that has it, and its place among them.
template<class Use> void useNode(Desk& desk, const std::string& name, Use use) {
    auto& fight = desk.level.attackCanvas.nodes;
    if (placeOf(fight, name) >= 0) return use(fight, find(fight, name, "node"));
    use(desk.level.platformCanvas.nodes, findRoad(desk, name));
}

void select(std::vector<int>& list, const std::string& piece, int choice) {
    const int number = std::atoi(piece.c_str());
    if (number < 1 || number > int(list.size())) throw missing("piece " + piece);
    list[std::size_t(number - 1)] = choice;
}

int findScenery(Desk& desk, const std::string& name) {
    desk.organiser.setOrganiserType(ObjectType::Scene);
    const int scenery = desk.organiser.find(name);
    return scenery < 0 ? throw missing("scenery " + name) : scenery;
}

void tell(const PlatformGroupNode* node) { logNote(node ? node->name : "none"); }

void draw(Desk& desk, const std::string& name) {
    if (!desk.level.LoadCanvasToData()) throw std::invalid_argument("the graph has a fault");
    useNode(desk, name, [&](const auto& nodes, std::size_t place) {
        if (!replaceFile(desk.picture, FocusOnNode(desk.level, nodes, place)))
            throw std::invalid_argument("can't write " + desk.picture);
        logNote("drawn: " + desk.picture);
    });
}

struct Command {
    std::string_view name;
    std::size_t words;
    void (*perform)(Desk& desk, const Words& words);
};

const Command all[] = {
    {"layout", 3,
     [](Desk& desk, const Words& to) {
         select(road(desk, to[0]).platforms, to[1], int(find(desk.level.platformSODatas, to[2], "layout")));
     }},
    {"scenery", 3,
     [](Desk& desk, const Words& to) { select(road(desk, to[0]).scenes, to[1], findScenery(desk, to[2])); }},
    {"load", 2,
     [](Desk& desk, const Words& to) {
         useNode(desk, to[0], [&](auto& nodes, std::size_t place) {
             nodes[place].OnLoadDataSelection(nodes[find(nodes, to[1], "node")]);
         });
     }},
    {"loadLayouts", 2,
     [](Desk& desk, const Words& to) { road(desk, to[0]).OnLoadPlatformSelection(road(desk, to[1])); }},
    {"loadSceneries", 2,
     [](Desk& desk, const Words& to) { road(desk, to[0]).OnLoadSceneSelection(road(desk, to[1])); }},
    {"copy", 2,
     [](Desk& desk, const Words& to) {
         useNode(desk, to[0], [&](auto& nodes, std::size_t place) { nodes.push_back(duplicate(nodes[place], to[1])); });
     }},
    {"link", 2,
     [](Desk& desk, const Words& to) {
         useNode(desk, to[0], [&](auto& nodes, std::size_t place) {
             nodes[place].toNextOUT.push_back(int(find(nodes, to[1], "node")));
         });
     }},
    {"unlink", 2,
     [](Desk& desk, const Words& to) {
         useNode(desk, to[0], [&](auto& nodes, std::size_t place) {
             std::erase(nodes[place].toNextOUT, int(find(nodes, to[1], "node")));
         });
     }},
    {"next", 1, [](Desk& desk, const Words& to) { tell(desk.level.platformCanvas.Input(findRoad(desk, to[0]), -2)); }},
    {"previous", 1,
     [](Desk& desk, const Words& to) { tell(desk.level.platformCanvas.Input(findRoad(desk, to[0]), -1)); }},
    {"draw", 1, [](Desk& desk, const Words& to) { draw(desk, to[0]); }},
};

void perform(Desk& desk, const std::string& text) {
    std::istringstream in(text);
    std::string name;
    in >> name;
    Words words;
    for (std::string word; std::getline(in >> std::ws, word, ',');) words.push_back(word);
    const auto command = std::ranges::find(all, name, &Command::name);
    if (command == std::end(all)) throw missing("such command");
    if (words.size() != command->words)
        throw std::invalid_argument(name + " wants " + std::to_string(command->words) + " names");
    command->perform(desk, words);
}

}   // namespace

bool edit(LevelEditor& level, const std::string& commands, const InfiniteObjectManager& track,
          const std::string& picture) {
    LevelEditor changed = Organiser::DeepCopy(level);
    Desk desk{changed, Organiser(track), picture};
    std::istringstream in(commands);
    for (std::string command; std::getline(in >> std::ws, command, ';');) {
        try {
            perform(desk, command);
        } catch (const std::invalid_argument& why) {
            return logError(command + ": " + why.what()), false;
        }
    }
    level = std::move(changed);
    return true;
}
