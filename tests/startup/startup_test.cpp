// A new player is asked two things, once; everybody else is led to the menu.
#include "core/world.h"
#include "plugins/core/QxPluginsManager.h"
#include "plugins/online/QxGameUpdateManager.h"
#include "spare/Samples.h"
#include "startup/AgeGateManager.h"
#include "startup/LicenseAgreement.h"
#include "startup/QualityLevel.h"
#include "startup/YearWheel.h"
#include "tests/WholeGame.h"
#include "widgets/interface.h"

#include <gtest/gtest.h>

using namespace engine;
using QxPlugins::GameUpdateConfigData;

TEST(YearWheel, IsEndlessAndBeginsBetweenTwoYears) {
    YearWheel wheel(2026, 1, 13, 1900);
    EXPECT_FALSE(wheel.hasYear());
    EXPECT_EQ(wheel.captionAt(0), "----");
    EXPECT_EQ(wheel.captionAt(-1), "2014");
    EXPECT_EQ(wheel.captionAt(1), "2013");
    static constexpr struct {
        int steps, age;
        const char* caption;
    } turns[] = {{1, 12, "2014"}, {-2, 13, "2013"}, {-113, 126, "1900"}, {-1, 0, "2026"}, {1, 126, "1900"}};
    for (const auto& [steps, age, caption] : turns) {
        wheel.turn(steps);
        EXPECT_EQ(wheel.captionAt(0), caption);
        EXPECT_EQ(wheel.age(), age);
        EXPECT_TRUE(wheel.hasYear());
    }
    YearWheel late(2026, 1, 13, 2100);   // a scene that asks for years to come
    EXPECT_EQ(late.captionAt(0), "----");
    EXPECT_EQ(late.captionAt(1), "2026");
}

TEST(Quality, FollowsTheChipAndAnUnknownOneIsGood) {
    static constexpr struct {
        const char* chip;
        int memory, quality;
    } cases[] = {{"Adreno (TM) 530", 1000, 5},
                 {"Adreno 308", 1000, 1},
                 {"Mali-T72", 1500, 0},
                 {"Mali-T72", 2500, 5},
                 {"PowerVR SGX 544", 1000, 3},
                 {"Tegra 3", 1000, 0},
                 {"Tegra 3", 1600, 5},
                 {"Adreno", 1000, 0},
                 {"Intel UHD", 8000, 4},
                 {"A card of next year", 8000, 5},
                 {"", 8000, 5},
                 {"Adreno 99999999999999999999", 1000, 0}};
    for (const auto& [chip, memory, quality] : cases)
        EXPECT_EQ(QualityLevel::GetQualityLevel(chip, memory), quality) << chip;
}

TEST(Update, IsOfferedToThoseWhoMayHaveIt) {
    World world;
    QxPluginsManager::Initialize();
    const auto offered = [](const std::string& more) {
        return GameUpdateConfigData::ParseGameUpdateConfigData(
                   R"({"IsSDKEnable": true, "NewVersion": "2.0", "AppStoreUrlAndroid": "https://store", "CurrentBuildVersion": "1.0")" +
                   more + "}")
            .IsVersionChanged;
    };
    EXPECT_TRUE(offered(""));
    EXPECT_TRUE(offered(R"(, "NewVersion": "0.9")"));   // one may be taken back
    EXPECT_FALSE(offered(R"(, "newversion": "1.0")"));
    EXPECT_FALSE(offered(R"(, "IsSDKEnable": false)"));
    EXPECT_TRUE(offered(R"(, "IsSDKEnable": "True")"));   // as some servers write it
    EXPECT_FALSE(offered(R"(, "AppStoreUrlAndroid": "")"));
    EXPECT_FALSE(offered(R"(, "ExcludedVersions": ["1.0"])"));
    EXPECT_FALSE(offered(R"(, "EligibleCountry": ["Atlantis"])"));
    EXPECT_FALSE(GameUpdateConfigData::ParseGameUpdateConfigData("no record").IsVersionChanged);
    const auto table = QxPlugins::readCsv("Key,English\nhello,\"Hi, \"\"you\"\"\"\n,nobody\n");
    EXPECT_EQ(table.size(), 2u);
    EXPECT_EQ(table.at("hello")[1], "Hi, \"you\"");
}

TEST(Samples, DoWhatTheyAreFor) {
    World world;
    EXPECT_EQ(Demo::withSignsMoved("निकली साइकिल ि"), "िनकली साइिकल ि");
    world.addScene(
        "Bones", R"([{"name": "Rig", "RenameHierarchy": {}, "SetLightmapsManually": {"m_lightmapIndex": 2}, "Model": {},
        "children": [{"name": "Bip001", "children": [{"name": "Bip001 Arm"}, {"name": "Hat"}]}]}])");
    world.loadScene("Bones");
    Object& rig = *world.find("Rig");
    rig.get<RenameHierarchy>()->RenameChilds(rig);
    EXPECT_TRUE(world.find("Rig/Bip001 1/Bip001 Arm 1") && world.find("Rig/Bip001 1/Hat"));
    SetLightmapsManually& light = *rig.get<SetLightmapsManually>();
    light.m_setLightmapValues = true, light.SetLMManually();
    light.m_lightmapIndex = 7, light.GetLightmapValues();
    EXPECT_EQ(light.m_lightmapIndex, 2);
    world.addFile("data/AutoTestTool/AutoTestScenarioSO.json",
                  R"({"steps": [{"ClassName": "GUIManager", "WaitTime": 2}]})");
    EXPECT_EQ(AutoTestScenarioSO::Load().steps.at(0).WaitTime, 2);
    EXPECT_FALSE(IOSCanOpenURL::CheckUrl("https://pellwin"));
}

TEST(Story, GoesOnWithATapHoweverSoonTheGameIsReady) {
    WholeGame town;
    town.world.addScene("Story",
                        R"([{"name": "Story", "MoviePlayer": {"nextButton": "Next", "loadingPanelNaan": "Coin"},
        "children": [{"name": "Next"}, {"name": "Coin"}]}])");
    town.world.loadScene("Story");
    town.wait(3);
    EXPECT_TRUE(findObject("Story/Next"));
    town.interface.touches.tap({360, 640});
    town.wait(1);
    EXPECT_FALSE(findObject("Story"));
}

// Whatever was answered stays answered, wherever he leaves.
TEST(Consent, IsAskedOnceAndLeadsToTheMenu) {
    Interface interface { "." };
    World world({.onReport = [](const Report& report) {
        if (report.severity == Severity::Error) ADD_FAILURE() << report.text;
    }});
    const auto wait = [&](double seconds) {
        for (int frames = int(seconds * 60); frames > 0; --frames) interface.step(World::frameLength), world.step();
    };
    const auto tap = [&](const char* name) {
        EXPECT_TRUE(interface.perform(std::string("tap ") + name)) << name;
        wait(0.3);
    };
    QxPluginsManager::Initialize();
    world.loadScene("QualityCheck");
    wait(0.5);
    ASSERT_NE(world.find("Year"), nullptr);
    tap("Down");
    for (int step = 0; step < 10; ++step) interface.scroll(interface.middle(), 20);   // of a touchpad: one year
    wait(0.5);
    interface.touches.swipe({300, 513}, {0, -8});   // a click on the year below, with a hand that trembles
    wait(0.5);
    tap("Go");
    EXPECT_EQ(AgeGateManager::Age(), 15);
    EXPECT_FALSE(AgeGateManager::IsMinor());
    interface.enter();   // once more, while the terms appear
    wait(0.3);
    EXPECT_EQ(world.find("Agree/Box/Tick"), nullptr);
    interface.enter();
    wait(0.3);
    EXPECT_NE(world.find("Agree/Box/Tick"), nullptr);

    world.loadScene("QualityCheck");   // he left, and is back
    wait(0.5);
    EXPECT_EQ(world.find("Year"), nullptr);
    tap("Accept");   // without a tick it does nothing
    EXPECT_FALSE(LicenseAgreement::isAccepted());
    tap("Agree"), tap("Accept");
    EXPECT_TRUE(LicenseAgreement::isAccepted());
    wait(2);
    EXPECT_NE(world.find("MainMenu"), nullptr);
}

// The phone may start the game again while it runs.
TEST(Restart, LeadsToTheMenuEachTime) {
    static double now = 0;
    Interface interface { "assets" };
    World world({.clocks = {.real = [] { return now; }}, .onReport = [](const Report& report) {
                     if (report.severity == Severity::Error) ADD_FAILURE() << report.text;
                 }});
    settings().set("EULA_ACCEPTED", 1), settings().set("Age_Gate_User_Age", 30.f);
    world.loadScene("First");
    for (int start = 0; start < 3; ++start) {
        for (int i = 0; i < 200; ++i) now += 1 / 60., interface.step(World::frameLength), world.step();
        EXPECT_EQ(world.sceneName(), "Main");
        EXPECT_TRUE(world.find("MainMenu"));
        int systems = 0;
        for (const Object* root : world.roots()) systems += root->name() == "System";
        EXPECT_EQ(systems, 1);
        engine::loadScene(0);
    }
}
