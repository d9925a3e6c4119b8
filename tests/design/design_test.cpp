// The way from what is designed to the level that players have, and the bot that rides it.
#include "tests/Track.h"

#include "base/DataManager.h"
#include "base/SyncManager.h"
#include "core/files.h"
#include "core/json.h"
#include "physics/convex.h"
#include "world/CoinObjects.h"
#include "world/MovingObstacleObject.h"
#include "world/design/BakeSpawner.h"
#include "world/design/BakerMotor.h"
#include "world/design/Copies.h"
#include "world/design/LevelEditor.h"
#include "world/design/NodeMenu.h"
#include "world/design/PlatformConfigurator.h"
#include "world/design/commands.h"

#include <cstdlib>
#include <filesystem>

namespace {

// written lies in the folder that holds the parts, relative to the directory the tests are started
// in. folder must stay first in this declaration, as written is built from it.
const std::string folder = "build/design_test", written = folder + "/LevelDesign.txt";

// Counts the templates in the scene and finds the special obstacles among them, so what
// publishLevel() is given follows the scene and needs no numbers kept here.
LevelDesign::Templates templates() {
    const std::string file = "scenes/Main/Track.json";
    Json track;
    parseJson(readFile(file), file, track);
    const Json& lists = track[0]["InfiniteObjectManager"];
    const auto placeOf = [&](const char* obstacle) {
        // The place in the list is the number by which a level names an obstacle. One that isn't
        // listed gives the list's length, which is no valid place.
        return int(std::ranges::find(lists["obstacles"], obstacle) - lists["obstacles"].begin());
    };
    return {lists["platforms"].size(),
            lists["scenes"].size(),
            lists["obstacles"].size(),
            lists["coins"].size(),
            {placeOf("@obstacles/portal_entry"), placeOf("@obstacles/portal_exit")},
            {placeOf("@obstacles/TutorialTriggerEnd")}};
}

// The shipped level, taken apart.
struct Draft {
    // Stands before world, which writes to it: members are destroyed in reverse order, so it is
    // still there for reports made while the world goes down.
    std::string told;
    World world{{.onReport = [this](const Report& report) { told += report.text + "\n"; }}};

    Draft() {
        const std::string command = "python3 game/world/design/canvases.py " + folder;
        // The script runs once per test program, and its outcome is kept for later drafts.
        static const bool made = std::system(command.c_str()) == 0;
        EXPECT_TRUE(made);
        // A level left by an earlier test would hide that nothing was written.
        std::filesystem::remove(written);
    }

    bool publish() { return publishLevel(folder, written, templates()); }

    // Changes one value of one part, named by a JSON pointer such as /nodes/3/scenes/1. The result
    // goes to this draft's world and not to the disk, so the next draft starts from whole parts
    // again.
    void change(const std::string& file, const std::string& place, const Json& value) {
        const std::string path = folder + "/" + file + ".json";
        Json content;
        parseJson(readFile(path), path, content);
        content[Json::json_pointer(place)] = value;
        world.addFile(path, content.dump());
    }
};

const std::string shippedLevel = SyncManager::shippedFiles + std::string("LevelDesign.txt");

LevelDesign readLevel(const std::string& file) {
    LevelDesign level;
    EXPECT_TRUE(fromJson(contentOf(file).value_or(""), level, file));
    return level;
}

// The first with three pieces and more, through which a ride passes.
std::size_t longNode(const PlatformCanvasData& canvas) {
    // If there is no such node the result is the number of nodes, which is no valid index, so
    // callers rely on the shipped level having one.
    const auto found = std::ranges::find_if(canvas.nodes, [](const PlatformGroupNodeData& node) {
        return node.nodetype == PlatformNodeType::SoloTransition && node.platforms.size() >= 3;
    });
    return std::size_t(found - canvas.nodes.begin());
}

// Gives the pointer into the layouts file for the last piece of the node of this type: with
// platforms [4, 7] it is /7.
std::string lastLayout(const PlatformCanvasData& canvas, PlatformNodeType type) {
    return "/" + std::to_string(canvas.nodes[std::size_t(canvas.nodeOfType(type))].platforms.back());
}

using enum ObstacleObject::ObstacleType;

// The bot, and one row of things ahead of it, from left to right.
struct BotRide {
    Interface interface { "assets" };
    World world{{.onReport = [](const Report& report) {
        if (report.severity != Severity::Note) ADD_FAILURE() << report.text;
    }}};
    Ref<BakerMotor> bot;
    bool jumped = false, slid = false;

    explicit BotRide(const std::array<ObstacleObject::ObstacleType, 3>& row) {
        // An ASSERT returns from its function and can't be used in a constructor, so a missing
        // road is thrown.
        if (!showDesign("node", "")) throw std::runtime_error("no road to ride on");
        bot = findObject("Workshop/Bot")->get<BakerMotor>();
        const auto road = findObject("Workshop")->get<BakeSpawner>();
        road->Clear();
        const InfiniteObjectManager& all = *InfiniteObjectManager::instance;
        const auto piece = layCopy(all.platforms, 1, *road->platformHolder, zero)->get<PlatformObject>();
        // Lanes lie 2.2 apart around the middle, so 0, 1 and 2 give x = -2.2, 0 and 2.2, each 40
        // along the piece. NONE leaves its lane empty.
        for (int lane = 0; lane < 3; ++lane)
            if (row[std::size_t(lane)] != NONE)
                layCopy(all.obstacles, firstOf(row[std::size_t(lane)]), *piece, {2.2f * float(lane - 1), 0, 40});
        // Rides until 4 past the row. The flags are gathered on the way, as a jump or slide may be
        // over by then.
        while (bot->object->position().z < 44) {
            world.step();
            jumped |= bot->isJumping, slid |= bot->isSliding;
        }
    }

    static int firstOf(ObstacleObject::ObstacleType type) {
        const auto& all = InfiniteObjectManager::instance->obstacles;
        const auto found = std::ranges::find_if(all, [&](const auto& one) {
            // Templates without an ObstacleObject are passed over. The word template is needed
            // because the type of one is still open in a generic lambda.
            const auto obstacle = one->template get<ObstacleObject>();
            return obstacle && obstacle->GetObstacleType() == type;
        });
        return int(found - all.begin());
    }
};

}   // namespace

TEST(LevelEditor, PutsTheShippedLevelTogether) {
    Draft draft;
    ASSERT_TRUE(draft.publish()) << draft.told;
    EXPECT_EQ(draft.told, "");
    const LevelDesign made = readLevel(written), shipped = readLevel(shippedLevel);
    EXPECT_EQ(toJson(made.platformCanvasData), toJson(shipped.platformCanvasData));
    EXPECT_EQ(toJson(made), toJson(shipped));
}

TEST(LevelEditor, NamesEachFaultAndWritesNothing) {
    struct Case {
        std::string file, place;
        Json value;
        std::string told;
    };
    const PlatformCanvasData shipped = readLevel(shippedLevel).platformCanvasData;
    const PlatformGroupNodeData& broken = shipped.nodes[longNode(shipped)];
    const std::string node = "/nodes/" + std::to_string(longNode(shipped));
    const std::string road = "PlatformGroupCanvas", fight = "GrodokAttackPatternCanvas", layouts = "PlatformSOData";
    const Json bare = {{"name", "bare"}};
    // Each case spoils one value and gives a part of the message expected for it. Messages count
    // pieces from 1 whereas the files count from 0, so /platforms/2 is piece 3. The two sceneries
    // {0, 1} are too few, since the chosen node has at least three pieces.
    const std::vector<Case> cases = {
        {road, node + "/platforms", Json::array(), "it has no layouts"},
        {road, node + "/platforms/2", -1, "piece 3 has no layout"},
        {road, node + "/platforms/2", 9999, "layout 9999"},
        {road, node + "/scenes", {0, 1}, "piece 3 has no scenery"},
        {road, node + "/scenes/1", 99, "scenery 99"},
        {road, node + "/toNextOUT", Json::array(), "is Blocker Node (platform Node)"},
        {road, node + "/toNextOUT/0", 999, "leads to 999"},
        {road, node + "/toNextOUT/0", shipped.startNodeIndices[0], "can't lead to "},
        {road, node + "/nodeType", 2, "unknown type 2"},
        {fight, "/nodes/1/toNextOUT", Json::array(), "left and right is Blocker Node (grodok Node)"},
        {fight, "/nodes/2/patterns/0/mid", 4, "squeeze throws the unknown thing 4"},
        {layouts, "/" + std::to_string(broken.platforms[0]) + "/obstacles/0", 99, "the unknown thing 99"},
        {layouts, lastLayout(shipped, PlatformNodeType::PortalEntry), bare, "portal entry has lost its gate"},
        {layouts, lastLayout(shipped, PlatformNodeType::PortalExit), bare, "portal exit has lost its gate"},
        {layouts, lastLayout(shipped, PlatformNodeType::FTUE), bare, "tutorial has lost the sign"},
        {"ObstacleGroup", "/groups/0/obstacles/0", 99, "names 1 unknown obstacles"},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.told);
        Draft draft;
        // Has to follow the Draft, whose constructor removes the file. It shows afterwards that a
        // refused level leaves the earlier one as it was.
        ASSERT_TRUE(replaceFile(written, "the old level"));
        draft.change(one.file, one.place, one.value);
        EXPECT_FALSE(draft.publish());
        EXPECT_NE(draft.told.find(one.told), std::string::npos) << draft.told;
        EXPECT_TRUE(one.file != road || draft.told.find(broken.name) != std::string::npos) << draft.told;
        EXPECT_EQ(contentOf(written), "the old level");
    }
}

TEST(LevelEditor, RefusesHalfAFile) {
    Draft draft;
    const std::string path = folder + "/PlatformSOData.json", whole = readFile(path);
    // The first half of the text breaks off before its JSON is closed. The fault must name the
    // file, and no level may appear.
    draft.world.addFile(path, whole.substr(0, whole.size() / 2));
    EXPECT_FALSE(draft.publish());
    EXPECT_NE(draft.told.find("PlatformSOData.json:"), std::string::npos) << draft.told;
    EXPECT_FALSE(contentOf(written));
}

TEST(NodeMenu, ChangesWhatItNames) {
    World world;
    // Commands name sceneries and layouts, but nodes store their places: market 0, river 1, palace
    // 2, and below easy 0, hard 1.
    const auto track = makeObject("Track")->add<InfiniteObjectManager>();
    for (const char* name : {"market", "river", "palace"})
        track->scenes.push_back(makeObject(name)->add<InfiniteObject>());
    LevelEditor draft;
    draft.platformSODatas = {{.name = "easy"}, {.name = "hard"}};
    // start, bridge and end are the nodes 0, 1 and 2, which the places in the cases refer to; a
    // copy becomes node 3.
    fromJson(R"([{"id": "platformGroupStart", "name": "start", "toNextOUT": [2, 1], "platforms": [0], "scenes": [1]},
                 {"id": "platformGroupNode", "name": "bridge", "nodeType": 1, "toNextOUT": [2], "toPreviousOut": [0],
                  "platforms": [1, 1], "scenes": [0, 0]},
                 {"id": "platformGroupEnd", "name": "end", "platforms": [1, 0, 1, 0], "scenes": [2, 1, 2, 1]}])",
             draft.platformCanvas.nodes, "canvas");
    fromJson(R"([{"id": "GrodokAttackPatternNode", "name": "fence", "patterns": [{"left": 1}]},
                 {"id": "GrodokAttackPatternNode", "name": "gift", "isStartNode": true}])",
             draft.attackCanvas.nodes, "canvas");

    struct Case {
        std::string commands, place;
        Json value;
    };
    // Commands count pieces from 1: "layout bridge, 2, easy" turns [1, 1] into [1, 0]. loadLayouts
    // leaves the sceneries of start at [1], though end has four. A copy begins without exits and
    // isn't a start node, even if its model has exits or is one.
    const Case cases[] = {
        {"layout bridge, 2, easy", "/1/platforms", {1, 0}},
        {"scenery bridge, 1, pal", "/1/scenes", {2, 0}},
        {"load start, bridge", "/0/platforms", {1, 1}},
        {"loadLayouts start, end", "/0/platforms", {1, 0, 1, 0}},
        {"loadLayouts start, end", "/0/scenes", {1}},
        {"loadSceneries bridge, end", "/1/platforms", {1, 1, 0, 0}},   // all that is missing is the first layout
        {"loadSceneries bridge, start", "/1/platforms", {0}},
        {"copy bridge, second bridge", "/3/platforms", {1, 1}},
        {"copy bridge, second bridge", "/3/toNextOUT", Json::array()},
        {"copy end, new one; link bridge, new one; unlink bridge, end", "/1/toNextOUT", {3}},
        {"load gift, fence", "/1/patterns/0/left", 1},
        {"copy gift, surprise", "/2/isStartNode", false},
        // What makes no sense is told, and nothing changes.
        {"layout bridge, 1, easy; layout bridge, 3, easy", "/1/platforms", {1, 1}},
        {"layout bridge, 1, none", "/1/platforms", {1, 1}},
        {"load bridge", "/1/platforms", {1, 1}},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.commands);
        // Each case edits a copy, so none sees what another has done.
        LevelEditor level = draft;
        // The last three cases are the ones that must be refused, so the 3 has to change when one
        // is added there. In the first of them the command for piece 1 would do, but as bridge has
        // no piece 3, neither is carried out.
        const bool makesSense = &one < std::end(cases) - 3;
        EXPECT_EQ(edit(level, one.commands, *track, ""), makesSense);
        const bool isFight = one.commands.find("gift") != std::string::npos;
        Json nodes;
        parseJson(isFight ? toJson(level.attackCanvas.nodes) : toJson(level.platformCanvas.nodes), "nodes", nodes);
        EXPECT_EQ(nodes[Json::json_pointer(one.place)], one.value);
    }

    const PlatformGroupCanvas& road = draft.platformCanvas;
    EXPECT_EQ(road.Input(0, -2), &road.nodes[2]);
    EXPECT_EQ(road.Input(1, -1), &road.nodes[0]);
    EXPECT_EQ(road.Input(2, -1), nullptr);   // nothing leads back
}

TEST(Preview, LeavesOutWhatIsNotSet) {
    std::string told;
    Interface interface("assets");
    World world({.onReport = [&](const Report& report) { told += report.text + "\n"; }});
    ASSERT_TRUE(showDesign("piece", "tutorial Up"));   // a trigger and three obstacles
    const auto preview = findObject("Workshop")->get<PlatformConfigurator>();
    // A copy, so that taking an obstacle out doesn't touch the loaded level.
    PlatformData layout = *preview->platformData;
    ASSERT_EQ(laid<ObstacleObject>().size(), 3u);
    layout.obstacles[2] = -1;
    preview->platformData = &layout;
    preview->SpawnToShow();
    // Two, not five: showing again clears what lay there before.
    EXPECT_EQ(laid<ObstacleObject>().size(), 2u);
    EXPECT_NE(told.find("Obstacle Index 2 is not Set"), std::string::npos);
}

TEST(ShippedLevel, LeadsNoCoinsIntoWhatMustBeAvoided) {
    Interface interface("assets");
    World world;
    ASSERT_TRUE(showDesign("piece", ""));
    const auto preview = findObject("Workshop")->get<PlatformConfigurator>();
    preview->sceneIndex = -1;
    for (const PlatformData& layout : LevelDesignHelper::instance->levelDesign.platformDatas) {
        preview->platformData = &layout;
        preview->SpawnToShow();
        const auto coins = laid<CoinObject>();
        for (const ObstacleObject* obstacle : laid<ObstacleObject>()) {
            const bool drives = dynamic_cast<const MovingObstacleObject*>(obstacle);   // and is elsewhere when he comes
            if (obstacle->GetObstacleType() != MUST_AVOID || drives) continue;
            const Shape& box = obstacle->object->get<BoxCollider>()->shape();
            // The distance must be above 0: a coin whose sphere touches the box would lead the
            // player into it.
            for (const CoinObject* coin : coins)
                EXPECT_GT(gapBetween(box, {0, 0, 0}, coin->object->get<SphereCollider>()->shape()).distance, 0)
                    << layout.name << ": " << obstacle->object->name();
        }
    }
}

TEST(Bot, PassesWhatItCan) {
    struct Case {
        std::array<ObstacleObject::ObstacleType, 3> row;
        bool jumps, slides;
        SlotPosition lane;
    };
    // Each row runs from left to right. With two lanes blocked the bot goes to the free one; for a
    // jump or a slide it stays in the middle.
    const std::vector<Case> cases = {
        {{NONE, JUMP_ONLY, NONE}, true, false, SlotPosition::Center},
        {{NONE, SLIDE_ONLY, NONE}, false, true, SlotPosition::Center},
        {{MUST_AVOID, MUST_AVOID, NONE}, false, false, SlotPosition::Right},
        {{NONE, MUST_AVOID, MUST_AVOID}, false, false, SlotPosition::Left},
        {{NONE, MUST_AVOID, NONE}, false, false, SlotPosition::Center},   // it can't choose
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(&one - cases.data());
        BotRide ride(one.row);
        EXPECT_EQ(ride.jumped, one.jumps);
        EXPECT_EQ(ride.slid, one.slides);
        EXPECT_EQ(ride.bot->currentSlotPosition, one.lane);
        EXPECT_EQ(DataManager::instance->slideCount, int(one.slides));
        // The one slide in these cases is made in the middle lane, so both counters agree.
        EXPECT_EQ(DataManager::instance->centreSlideCount, int(one.slides));
    }
}

TEST(Bot, RidesAllPiecesOfANode) {
    Interface interface("assets");
    World world({.onReport = [](const Report& report) {
        if (report.severity != Severity::Note) ADD_FAILURE() << report.text;
    }});
    const PlatformCanvasData level = readLevel(shippedLevel).platformCanvasData;
    const PlatformGroupNodeData& node = level.nodes[longNode(level)];
    ASSERT_TRUE(showDesign("node", node.name));
    const auto road = laid<PlatformObject>();
    ASSERT_EQ(road.size(), node.platforms.size());
    for (std::size_t i = 0; i < road.size(); ++i) {
        EXPECT_TRUE(road[i]->object->name().starts_with("flat"));
        // Pieces lie end to end: the third is at 2 * 55.076 = 110.152.
        EXPECT_NEAR(road[i]->object->position().z, 55.076f * float(i), 0.01f);
    }
    float farthest = 0;
    for (int frame = 0; frame < 30 * 60; ++frame) {
        world.step();
        // The greatest distance is kept, since the bot may have begun again by the last frame.
        farthest = std::max(farthest, findObject("Workshop/Bot")->position().z);
    }
    EXPECT_NEAR(farthest, 55.076f * float(road.size()), 1);   // then it begins again
}
