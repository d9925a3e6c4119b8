// Three missions end a set and bring a level-up; it is paid once, whatever happens in between.
#include "base/DataManager.h"
#include "core/world.h"
#include "missions/LevelUpManager.h"
#include "missions/MissionManager.h"
#include "tests/folder.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

// The saved game with the missions of the game, without a road or a screen.
struct Game {
    World world;

    explicit Game(const std::string& file = {}, const char* damaged = nullptr)
        : world({.settingsFile = file, .onReport = [](const Report&) {}}) {
        if (damaged) settings().set(damaged, R"([{"id": "Jump_20", [)");
        world.addScene("Test", R"(["Main/SavedGame", "Test/Ride"])");
        world.addScene("Test/Ride", R"([{"name": "Game", "GameManager": {"enabled": false}}])");
        world.loadScene("Test");
        world.step();
    }

    MissionManager& missions() { return *MissionManager::instance; }
    DataManager& data() { return *DataManager::instance; }
    void complete(int slot) { missions().MissionComplete(missions().activeMissions()[std::size_t(slot)]); }
    void completeSet() { complete(0), complete(1), complete(2); }
    void collect() { LevelUpManager::instance->collect(); }
    std::vector<std::string> current() {
        std::vector<std::string> ids;
        for (const Mission& mission : missions().activeMissions()) ids.push_back(mission.id);
        return ids;
    }
    std::vector<std::string> set(int number) {
        std::vector<std::string> ids;
        for (const Mission& mission : missions().missions)
            if (mission.missionType == number) ids.push_back(mission.id);
        return ids;
    }
};

using Ids = std::vector<std::string>;

std::string fileOf(const char* test) {
    const std::string file = ownFolder() / (std::string(test) + ".json");
    std::filesystem::remove(file);
    return file;
}

}   // namespace

TEST(Sets, FollowEachOtherAndEachBringsItsLevel) {
    const std::string file = fileOf("sets");
    {
        Game game(file);
        EXPECT_EQ(game.current(), game.set(1));
        game.complete(2);
        game.complete(0);
        EXPECT_FALSE(game.missions().IsLevelUp());
        game.collect();   // there is nothing yet
        EXPECT_EQ(game.data().GetTotalCoins(), 0);
    }
    {
        Game game(file);   // two are done, the third goes on
        EXPECT_EQ(game.missions().MissionIngameStatus, (std::array{true, false, true}));
        game.complete(1);
        EXPECT_TRUE(game.missions().IsLevelUp());
        EXPECT_EQ(game.current(), game.set(2));
        game.completeSet();
        game.complete(0);
    }
    Game game(file);   // two level-ups are due, and one mission of the third set is done
    EXPECT_EQ(game.data().GetStarCount(), 13);
    EXPECT_EQ(game.data().GetCurrentMissionsCompleted(), 7);
    EXPECT_EQ(game.current(), game.set(3));
    for (int level = 1; level <= 2; ++level) {
        game.collect();
        EXPECT_EQ(game.data().GetProgressionLevel(), level);
        EXPECT_EQ(game.data().GetStarCount(), level == 1 ? 7 : 1);   // six of each set that is done
    }
    EXPECT_FALSE(game.missions().IsLevelUp());
    EXPECT_EQ(game.data().GetTotalCoins(), 300 + 340);
}

TEST(Sets, EndWithTheLastMissionOfTheCatalogue) {
    Game game;
    const int sets = int(game.missions().missions.size()) / 3;
    for (int set = 1; set <= sets; ++set) {
        EXPECT_TRUE(game.missions().hasMissions()) << set;
        for (const Mission& mission : game.missions().activeMissions()) EXPECT_EQ(mission.missionType, set);
        game.completeSet();
        game.collect();
    }
    EXPECT_FALSE(game.missions().hasMissions());
    EXPECT_FALSE(game.missions().IsLevelUp());
    game.world.step();
}

TEST(Sets, GoOnWhenTheCatalogueHasGrown) {
    const std::string file = fileOf("grown");
    {
        Game game(file);
        game.missions().missions.resize(6);
        for (int set = 1; set <= 2; ++set) game.completeSet(), game.collect();
        EXPECT_FALSE(game.missions().hasMissions());
    }
    Game game(file);
    EXPECT_TRUE(game.missions().hasMissions());
    EXPECT_EQ(game.current(), game.set(3));
}

TEST(Sets, ThatCantBeReadBeginAnewAndWhatIsDoneStaysDone) {
    for (const char* key : {"activemissiondata_key", "MissionProgressionList"}) {
        const std::string file = fileOf("damaged");
        {
            Game game(file);
            game.completeSet();
            game.complete(1);
        }
        Game game(file, key);
        const Ids ids = game.current();
        EXPECT_EQ(std::set(ids.begin(), ids.end()).size(), 3u) << key;
        EXPECT_EQ(settings().getText("MissioneId_Pick_1_Magnet"), "1");
        game.collect();
        for (int slot = 0; slot < 3 && !game.missions().IsLevelUp(); ++slot)
            if (!game.missions().MissionIngameStatus[std::size_t(slot)]) game.complete(slot);
        game.collect();
        EXPECT_FALSE(game.missions().IsLevelUp());
    }
}

// Of an edition with other roads: "Destroy_Box_10" waits for boxes that nobody has laid.
TEST(Sets, AMissionThatNobodyCanDoMakesRoomForAnother) {
    const std::string file = fileOf("undoable");
    {
        Game game(file);
        game.complete(0);
        std::string saved = settings().getText("activemissiondata_key");
        const std::string second = game.set(1)[1];
        saved.replace(saved.find(second), second.size(), "Destroy_Box_10");
        settings().set("activemissiondata_key", saved);
    }
    for (int start = 0; start < 2; ++start) {
        Game game(file);
        EXPECT_EQ(game.current(), game.set(1));
        EXPECT_EQ(game.missions().MissionIngameStatus, (std::array{true, false, false}));
    }
}

// Finishes sets and collects their level-ups until it is killed.
[[noreturn]] static void playOn(const std::string& file, int began) {
    Game game(file);
    if (write(began, "!", 1) != 1) _exit(1);
    for (int i = 0;; ++i) {
        if (!game.missions().MissionIngameStatus[std::size_t(i % 3)]) game.complete(i % 3);
        if (i % 7 == 0) game.collect();
        game.world.step();
    }
}

TEST(LevelUps, ArePaidOnceHoweverTheGameEnds) {
    const std::string file = fileOf("levels");
    for (int kill = 0; kill < 12; ++kill) {
        int ends[2];
        ASSERT_EQ(pipe(ends), 0);
        const pid_t game = fork();
        if (game == 0) playOn(file, ends[1]);
        close(ends[1]);
        char sign;
        EXPECT_EQ(read(ends[0], &sign, 1), 1);
        usleep(useconds_t(500 + kill * 700));
        ::kill(game, SIGKILL);
        waitpid(game, nullptr, 0);
        close(ends[0]);

        Game after(file);
        int paid = 0;
        const int level = after.data().GetProgressionLevel();
        for (int k = 0; k < level; ++k) paid += LevelUpManager::instance->gameLevels[std::size_t(k)].bonusCoins;
        EXPECT_EQ(after.data().GetTotalCoins(), paid);
        EXPECT_EQ(after.data().GetTotalMissionsCompleted(), 3 * level + after.data().GetCurrentMissionsCompleted());
    }
}
