// How soon the test rider gets through the first sets when somebody buys for him what they ask for. He takes no detour
// for a power-up: later sets, which want many, are no measure.
#include "../hits/game.h"
#include "boss/TestFighter.h"
#include "missions/MissionManager.h"
#include "run/TestRider.h"

#include <algorithm>
#include <numeric>

namespace {

struct Player : Clips, Ride {
    MissionManager& missions = *MissionManager::instance;

    explicit Player(int seed) : Ride(std::uint64_t(seed)) {
        game->object->add<TestRider>();
        game->object->add<TestFighter>();
    }

    bool wants(const char* kind) const {
        const auto& set = missions.activeMissions();
        return std::ranges::any_of(set, [&](const Mission& mission) {
            return mission.id.find(kind) != std::string::npos && !mission.IsCompleted();
        });
    }

    void shop() {
        const std::pair<const char*, const char*> upgrades[] = {
            {"Upgrade_Magnet", "1"}, {"Upgrade_Double", "2"}, {"Upgrade_Shield", "3"}, {"Upgrade_Speed", "4"}};
        for (const auto& [mission, id] : upgrades)
            if (wants(mission)) data->SetUpgradeLevel(id, data->GetUpgradeLevel(id) + 1);
        if (wants("_Headstart")) ++data->usedHeadStartCount;
        if (game->isReviveActive && wants("_Feathers")) game->currReqTokens = 1, game->ActivateRevive(false);
    }
};

}   // namespace

TEST(Pace, ASetTakesAFewRides) {
    constexpr int sets = 5, players = 5;
    std::array<double, sets> rides{};
    for (int seed = 1; seed <= players; ++seed) {
        Player player(seed);
        int began = 0;
        for (int set = 1; set <= sets; player.wait(1), player.shop()) {
            if (player.data->GetMissionSetCount() == set) continue;
            rides[std::size_t(set++ - 1)] += player.data->playCount - began;
            began = player.data->playCount;
        }
    }
    for (int set = 0; set < sets; ++set)
        std::printf("set %d: %.1f rides\n", set + 1, rides[std::size_t(set)] / players);
    const double average = std::accumulate(rides.begin(), rides.end(), 0.0) / sets / players;
    EXPECT_GT(average, 1);
    EXPECT_LT(average, 4);
}
