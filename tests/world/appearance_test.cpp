#include "tests/Track.h"

#include "base/DataManager.h"
#include "spare/AppearanceRules.h"
#include "spare/SectionSelection.h"

namespace {

// The road and what lay on it, as the rules see them. The templates are the game's own; it has no rules for them.
struct Appearance : testing::Test {
    Track track;
    InfiniteObjectManager& manager = *InfiniteObjectManager::instance;
    SpawnLog log;

    Appearance() {
        for (int type = 0; type < int(ObjectType::Last); ++type)
            for (const auto& original : manager.templatesOf(ObjectType(type)))
                giveRules(*original->object, ObjectType(type));
    }
    static void giveRules(Object& original, ObjectType type) {
        original.add<AppearanceProbability>();
        switch (type) {
            case ObjectType::Platform: return void(original.add<PlatformAppearanceRules>());
            case ObjectType::Scene: return void(original.add<SceneAppearanceRules>());
            case ObjectType::PowerUp: return void(original.add<PowerUpAppearanceRules>());
            default: original.add<CollidableAppearanceRules>();
        }
    }

    InfiniteObject& original(ObjectType type, int index) { return *manager.templatesOf(type)[std::size_t(index)]; }
    void lay(ObjectType type, int index) { log.objectSpawned(original(type, index), type); }
    auto rules(ObjectType type, int index) { return original(type, index).get<AppearanceRules>(); }

    std::set<int> drawn(ObjectType type, const std::function<void(ObjectSpawnData&)>& change = {}) {
        ObjectSpawnData spawn{log, type};
        if (change) change(spawn);
        std::set<int> all;
        for (int i = 0; i < 2000; ++i) all.insert(getNextObjectIndex(spawn));
        return all;
    }
};

ObjectRuleMap towards(InfiniteObject& target, const ScoreObjectCountRule& rule) {
    ObjectRuleMap map;
    map.targetObject = &target, map.rules = {rule};
    return map;
}

constexpr int barrier = 0, sacks = 1, flatRoad = 1, rampUp = 2;

}   // namespace

TEST_F(Appearance, AnyTemplateMayAppearWhereNoRuleForbidsIt) {
    lay(ObjectType::Platform, flatRoad);
    for (const ObjectType type : {ObjectType::Platform, ObjectType::Scene, ObjectType::Obstacle, ObjectType::Coin})
        EXPECT_EQ(drawn(type).size(), manager.templatesOf(type).size()) << int(type);
    EXPECT_EQ(drawn(ObjectType::PowerUp), std::set{-1});   // none has been upgraded yet
    DataManager::instance->upgradePowerUp(PowerUpTypes::Invincibility);
    EXPECT_EQ(drawn(ObjectType::PowerUp), std::set{3});
}

TEST_F(Appearance, KeepsItsDistance) {
    const auto barriers = rules(ObjectType::Obstacle, barrier);
    ScoreObjectCountRule rule;
    rule.minDistance = 100, rule.minObjectSeparation = 1;
    barriers->avoidObjectRuleMaps = {towards(original(ObjectType::Obstacle, sacks), rule)};
    const auto mayAppear = [&] { return barriers->canSpawnObject({log, ObjectType::Obstacle}); };

    EXPECT_TRUE(mayAppear());
    lay(ObjectType::Obstacle, sacks);
    EXPECT_FALSE(mayAppear());
    for (int i = 0; i < 2; ++i) lay(ObjectType::Platform, flatRoad), lay(ObjectType::Obstacle, barrier);
    EXPECT_TRUE(mayAppear());   // 110 m and two others later

    barriers->avoidObjectRuleMaps[0].rules[0].minDistanceSameObjectType = true;
    EXPECT_FALSE(mayAppear());   // the last barrier itself is too near
    barriers->avoidObjectRuleMaps[0].rules[0].probability.startDistance = 1000;
    EXPECT_TRUE(mayAppear());   // only later in the ride
}

TEST_F(Appearance, TheNearestNeighbourSaysHowLikely) {
    const auto barriers = rules(ObjectType::Obstacle, barrier);
    const auto chance = [](float value) {
        ScoreObjectCountRule rule;
        rule.probability.startValue = value;
        return rule;
    };
    barriers->probabilityAdjustmentMaps = {towards(original(ObjectType::Obstacle, sacks), chance(3)),
                                           towards(original(ObjectType::Platform, rampUp), chance(0))};
    EXPECT_EQ(barriers->probabilityAdjustment(log), 1);
    lay(ObjectType::Platform, rampUp);
    EXPECT_FALSE(drawn(ObjectType::Obstacle).contains(barrier));
    lay(ObjectType::Obstacle, sacks);
    EXPECT_EQ(barriers->probabilityAdjustment(log), 3);
}

TEST_F(Appearance, SomeSceneryBelongsToOneRoad) {
    const Ref<SceneAppearanceRules> bridge = original(ObjectType::Scene, 18).get<SceneAppearanceRules>();
    bridge->linkedPlatforms.emplace_back().platform = &original(ObjectType::Platform, rampUp);
    bridge->linkedPlatforms[0].canSpawn = true;
    bridge->linkPlatforms();
    lay(ObjectType::Platform, flatRoad);
    EXPECT_FALSE(drawn(ObjectType::Scene).contains(18));
    lay(ObjectType::Platform, rampUp);
    EXPECT_EQ(drawn(ObjectType::Scene), std::set{18});
}

TEST_F(Appearance, SectionsAndLanes) {
    const Ref<PlatformAppearanceRules> crossing = original(ObjectType::Platform, 0).get<PlatformAppearanceRules>();
    crossing->sectionTransition = true, crossing->fromSection = {0}, crossing->toSection = {2};
    rules(ObjectType::Platform, flatRoad)->sections = {1};
    EXPECT_FALSE(drawn(ObjectType::Platform).contains(0));
    EXPECT_FALSE(drawn(ObjectType::Platform).contains(flatRoad));
    EXPECT_TRUE(drawn(ObjectType::Platform, [](auto& spawn) { spawn.section = 1; }).contains(flatRoad));
    const auto between = [](int from) {
        return [from](auto& spawn) { spawn.section = 2, spawn.prevSection = from, spawn.sectionTransition = true; };
    };
    EXPECT_EQ(drawn(ObjectType::Platform, between(0)), std::set{0});
    EXPECT_EQ(drawn(ObjectType::Platform, between(1)), std::set{-1});

    rules(ObjectType::Obstacle, barrier)->get<CollidableAppearanceRules>()->slotPositionsMask = 2;
    EXPECT_FALSE(drawn(ObjectType::Obstacle, [](auto& spawn) { spawn.slotPositions = 5; }).contains(barrier));
}

TEST_F(Appearance, SectionsFollowTheRide) {
    SectionSelection& sections = *makeObject("Sections")->add<SectionSelection>();
    EXPECT_EQ(sections.getSection(5000), 0);
    const auto follow = [&](const std::string& values) {
        fromJson(R"({"values":)" + values + "}", sections.sectionList);
    };
    follow(R"([{"startValue": 1, "endDistance": 500}, {"startValue": 2, "endDistance": 1000}])");
    sections.sectionSelectionType = SectionSelectionType::Linear;
    EXPECT_EQ(sections.getSection(100), 1);
    EXPECT_EQ(sections.getSection(900), 2);

    follow(R"([{"startValue": 1}])");   // a change at each piece
    sections.sectionSelectionType = SectionSelectionType::ProbabilityLoop;
    sections.endSection = 2;
    sections.reset();
    for (const int expected : {1, 2, 0, 1}) EXPECT_EQ(sections.getSection(0), expected);
}
