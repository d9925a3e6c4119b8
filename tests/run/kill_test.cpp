// Kills the game while it plays and buys, again and again. What was bought stays, and the file is whole.
#include "base/DataManager.h"
#include "core/json.h"
#include "core/world.h"
#include "run/GameManager.h"
#include "run/TestRider.h"
#include "tests/folder.h"
#include "tests/rounds.h"
#include "widgets/interface.h"

#include <gtest/gtest.h>

#include <chrono>
#include <fstream>
#include <sstream>
#include <thread>

#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

// Buys a booster in each frame of the menu, rides a while, and tells how many are on the disk.
[[noreturn]] void play(const std::string& file, int answers) {
    Interface interface { "assets" };
    World world{{.settingsFile = file, .onReport = [](const Report&) {}}};
    world.loadScene("Main");
    world.step();
    for (int frame = 0;; ++frame) {
        DataManager& data = *DataManager::instance;
        const bool menu = !GameManager::instance->gameActive;
        if (menu) data.UpdateMagnetCount(1), data.adjustTotalCoins(3, "Test");
        world.step(), world.step();
        if (const int count = data.GetMagnetCount(); menu && write(answers, &count, sizeof count) < 0) _exit(1);
        if (frame % 200 == 60) GameManager::instance->PlayGame();
        if (frame % 200 == 199) GameManager::instance->backToMainMenu(true);
    }
}

int playAndKill(const std::string& file, std::chrono::milliseconds when) {
    int ends[2];
    if (pipe(ends) != 0) return -1;
    const pid_t game = fork();
    if (game == 0) play(file, ends[1]);
    close(ends[1]);
    int bought = 0;
    if (read(ends[0], &bought, sizeof bought) == sizeof bought) std::this_thread::sleep_for(when);
    kill(game, SIGKILL);
    waitpid(game, nullptr, 0);
    for (int count; read(ends[0], &count, sizeof count) == sizeof count;) bought = count;
    close(ends[0]);
    return bought;
}

}   // namespace

TEST(Saved, SurvivesBeingKilled) {
    const std::string file = ownFolder() / "killed.json";
    const int kills = rounds("KILLS", 5);
    int last = 0;
    for (int i = 0; i < kills; ++i) {
        const int bought = playAndKill(file, std::chrono::milliseconds(i * 37 % 200));
        std::ostringstream text;
        text << std::ifstream(file).rdbuf();
        const Json saved = Json::parse(text.str(), nullptr, false);
        ASSERT_TRUE(saved.is_object()) << "after kill " << i;
        const int magnets = std::stoi(saved.value("Magnet", "0"));
        EXPECT_GE(magnets, std::max(bought, last));
        EXPECT_EQ(std::stoi(saved.value("Coins", "0")) % 3, 0);
        last = magnets;
    }
    EXPECT_GT(last, kills);
    EXPECT_FALSE(std::filesystem::exists(file + ".damaged"));
}
