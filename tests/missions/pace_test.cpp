// How many rides each of the first sets takes a player. The test rider steers for him, somebody buys what the missions
// ask for, and he gets tired like the usual player of data/tools/simulate.py.
#include "../hits/game.h"
#include "app/options.h"
#include "missions/MissionManager.h"
#include "run/TestRider.h"

#include <algorithm>
#include <cmath>

#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

constexpr int sets = 10, players = 20, atOnce = 3;

struct Player : Clips, Ride {
    MissionManager& missions = *MissionManager::instance;
    Random chance;
    double tired = 0;   // from then on nobody steers
    bool rode = false;

    explicit Player(int seed) : Ride((letTheRiderSteer(), std::uint64_t(seed))), chance(std::uint64_t(seed)) {}

    static void letTheRiderSteer() {
        static char words[][8] = {"test", "--rider"};
        static char* all[] = {words[0], words[1]};
        engine::readOptions(2, all, {{"rider", "", ""}});
    }

    // Half of all rides are over after two minutes, of the first ones after half a minute.
    void steer() {
        const bool rides = game->gameActive || game->isReviveActive;
        if (rides && !rode) {
            const double half = 120 * std::min(1.0, 0.25 + double(data->playCount) / 40);
            tired = now + 12 - half * std::log2(double(chance.range(0.001f, 1.f)));
        }
        rode = rides;
        game->object->get<TestRider>()->setEnabled(!game->gameActive || now < tired);
    }

    bool wants(const char* kind) const {
        return std::ranges::any_of(missions.activeMissions(), [&](const Mission& mission) {
            return mission.id.find(kind) != std::string::npos && !mission.IsCompleted();
        });
    }

    void shop() {
        const std::pair<const char*, const char*> upgrades[] = {
            {"Upgrade_Magnet", "1"}, {"Upgrade_Double", "2"}, {"Upgrade_Shield", "3"}, {"Upgrade_Speed", "4"}};
        for (const auto& [mission, id] : upgrades)
            if (wants(mission)) data->SetUpgradeLevel(id, data->GetUpgradeLevel(id) + 1);
        if (wants("_Headstart")) ++data->usedHeadStartCount;
        if (wants("Unlock_") && data->timerMysteryBoxOpenCount == 0) ++data->timerMysteryBoxOpenCount;   // the free one
        if (game->isReviveActive && wants("_Feathers")) game->currReqTokens = 1, game->ActivateRevive(false);
    }
};

using Rides = int[players][sets];

void play(int seed, int (&rides)[sets]) {
    Player player(seed);
    for (int set = 1, began = 0; set <= sets; player.wait(0.5), player.steer(), player.shop()) {
        if (player.data->GetMissionSetCount() == set) continue;
        rides[set++ - 1] = player.data->playCount - began;
        began = player.data->playCount;
    }
}

}   // namespace

TEST(Pace, ASetTakesAFewRides) {
    void* shared = mmap(nullptr, sizeof(Rides), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    ASSERT_NE(shared, MAP_FAILED);
    Rides& rides = *static_cast<Rides*>(shared);
    for (int first = 0; first < atOnce; ++first)
        if (fork() == 0) {
            for (int player = first; player < players; player += atOnce) play(player + 1, rides[player]);
            _exit(HasFailure());
        }
    for (int status = 0; wait(&status) > 0;) EXPECT_EQ(status, 0);

    for (int set = 0; set < sets; ++set) {
        int sum = 0, most = 0;
        for (const auto& player : rides) sum += player[set], most = std::max(most, player[set]);
        const double average = double(sum) / players;
        std::printf("set %2d: %.1f rides, at most %d\n", set + 1, average, most);
        EXPECT_GE(average, 1.5) << "set " << set + 1;
        EXPECT_LE(average, 5) << "set " << set + 1;
    }
}
