// The suite's start, once and again, with and without its files.
#include "plugins/core/PluginsCloudPref.h"
#include "plugins/core/ProjectManager.h"
#include "plugins/core/QxDebugConfigData.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/core/QxPluginsLogs.h"
#include "plugins/core/QxPluginsManager.h"
#include "plugins/core/Util.h"
#include "tests/SuiteTest.h"

class Start : public SuiteTest {
protected:
    // Linux keeps one entry in this folder for each thread of the process, so the count includes
    // threads that the test didn't start itself.
    int threads() {
        int count = 0;
        for ([[maybe_unused]] const auto& one : std::filesystem::directory_iterator("/proc/self/task")) ++count;
        return count;
    }
    const std::string addresses = "data/VelmoraGamesData/qx_plugins_config_info/qx_game_info.json";
};

TEST_F(Start, MakesOneRootAndLeavesNoThread) {
    // Counted before the first start and compared after the last world is gone, so a thread left
    // by either round shows up.
    const int before = threads();
    for (int game = 0; game < 2; ++game) {
        start();
        QxPluginsManager& root = QxPluginsManager::Initialize();
        EXPECT_EQ(&QxPluginsManager::Initialize(), &root);
        QxPluginsManager::InitializeUtilClasses();
        EXPECT_EQ(root.object->name(), "QxPluginManager");
        EXPECT_EQ(PluginsManager::gameId, "pellwin_junior_android");
        // The first round finds no stored version and counts as a change. The second finds the one
        // the first has saved, since start() makes a new world over the same folder.
        EXPECT_EQ(PluginsManager::isBuildVersionChanged, game == 0);
        for (int i = 0; i < 10; ++i) world->step();
        EXPECT_TRUE(world->reports().empty());
        world->quit();
        EXPECT_TRUE(PluginsManager::IsApplicationQuit);
    }
    world.reset();
    EXPECT_EQ(threads(), before);
}

TEST_F(Start, ForgetsWhatServersSentToAnOlderBuild) {
    QxPluginsManager::Initialize();
    // An older version in the store makes the next start look like an update.
    QxPlayerPref::SetString("qx_plugin_build_version", "0.1");
    QxPlayerPref::SetString("QX_PRICING_DATA_VERSION", "7.0.0");
    QxPlayerPref::SetInt("coins", 3);
    PluginsCloudPref::SetStringInCloud("1_isNew", "yes");
    const std::string file = Util::CombinePersistancePath("CDN_Files/prices.txt");
    Util::WriteFile(file, "old", false);
    start();
    QxPluginsManager::Initialize();
    EXPECT_TRUE(PluginsManager::isBuildVersionChanged);
    // The version goes back to its lowest value and isn't just deleted. The player's own coins
    // stay, while the mark in the cloud store and the downloaded file are cleared.
    EXPECT_EQ(QxPlayerPref::GetString("QX_PRICING_DATA_VERSION", ""), "0.0.0");
    EXPECT_EQ(QxPlayerPref::GetInt("coins", 0), 3);
    EXPECT_EQ(PluginsCloudPref::GetStringFromCloud("1_isNew"), "");
    EXPECT_FALSE(Util::IsFileExist(file));
}

TEST_F(Start, GoesOnWithoutAddresses) {
    // Besides a damaged file these include sound JSON of the wrong kind, a list and a number,
    // which would fail later, when members are looked up.
    for (const char* text : {"", "{damaged", "[]", "7"}) {
        start();
        world->addFile(addresses, text);
        QxPluginsManager::Initialize();
        EXPECT_TRUE(PluginsManager::hasInitilized) << text;
        EXPECT_EQ(ProjectManager::GetInstance().platform, Plateform::Android);
        EXPECT_EQ(ProjectManager::GameId(), "");
        EXPECT_EQ(world->errors(), 0);
    }
}

TEST_F(Start, TestersSteerADevelopmentBuild) {
    const std::string file = folder + "/QxPluginsConfig.txt";
    Util::WriteFile(
        file,
        R"({"debugFlags": ["QXPLUGINSLOGS", "QxPluginsDataBackup"], "stagingCountryUrl": "https://test/", "stagingCurrencyUrl": ""})",
        false);
    // The order matters: the folder outlives a start, so a backup made by the development round
    // would still be there for the other one.
    for (const bool isDevelopmentBuild : {false, true}) {
        start();
        world->addFile(
            addresses,
            R"({"countryUrl": "https://real/", "currencyUrl": "https://rates/", "gameIdAndroid": 5, "new": {}})");
        QxDebugConfigData::isDevelopmentBuild = isDevelopmentBuild;
        QxPluginsManager::Initialize();
        EXPECT_EQ(QxPluginsLogs::DebugLogEnabled(), isDevelopmentBuild);
        EXPECT_EQ(ProjectManager::GetInstance().countryUrl, isDevelopmentBuild ? "https://test/" : "https://real/");
        // An empty test address doesn't replace the real one, even in a development build.
        EXPECT_EQ(ProjectManager::GetInstance().currencyUrl, "https://rates/");
        EXPECT_EQ(PluginsManager::gameId, "5");
        const std::string copy = folder + "/phone/shared/QxPluginsBackupData/voredarodez/QxPlayerPref.bin";
        EXPECT_EQ(Util::IsFileExist(copy), isDevelopmentBuild);
    }
    QxPluginsLogs::DebugLogEnabled(false);
}
