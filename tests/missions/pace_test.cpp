// How soon the test rider, who also buys what a mission asks for, gets through the first sets.
#include "../hits/game.h"
#include "missions/LevelUpManager.h"
#include "missions/MissionManager.h"
#include "run/TestRider.h"
#include "ui/GUIManager.h"

#include <algorithm>
#include <map>

namespace {

struct Player : Ride {
    explicit Player(int seed) : Ride(std::uint64_t(seed)) { game->object->add<TestRider>(); }

    MissionManager& missions() { return *MissionManager::instance; }
    bool wants(const char* id) {
        for (const Mission& mission : missions().activeMissions())
            if (mission.id.find(id) != std::string::npos && !mission.IsCompleted()) return true;
        return false;
    }

    void shop() {
        const std::pair<const char*, const char*> upgrades[] = {
            {"Upgrade_Magnet", "1"}, {"Upgrade_Double", "2"}, {"Upgrade_Shield", "3"}, {"Upgrade_Speed", "4"}};
        for (const auto& [mission, id] : upgrades)
            if (wants(mission)) data->SetUpgradeLevel(id, data->GetUpgradeLevel(id) + 1);
        if (wants("_Headstart")) data->SetUsedHeadStartCount(data->GetUsedHeadStartCount() + 1);
        wait(0.1);
        while (missions().IsLevelUp()) LevelUpManager::instance->collect();
    }

    void ride() {
        bool revives = wants("_Feathers");
        while (game->guiManager->guiState == GUIState::InGame || game->gameActive) {
            if (game->isReviveActive && std::exchange(revives, false))
                game->currReqTokens = 1, game->ActivateRevive(false);
            wait(0.5);
        }
    }
};

}   // namespace

TEST(Pace, ASetTakesTwoToFourRides) {
    std::map<int, std::vector<int>> rides;   // by set
    double seconds = 0, count = 0;
    for (int seed = 1; seed <= 20; ++seed) {
        Player player(seed);
        for (int ride = 0; player.data->GetMissionSetCount() <= 10 && ride < 100; ++ride) {
            const int set = player.data->GetMissionSetCount();
            const double began = player.now;
            player.ride();
            seconds += player.now - began, ++count;
            player.shop();
            auto& counts = rides[set];
            counts.resize(std::size_t(seed));
            ++counts.back();
            player.game->restartGame(true);
            player.wait(1);
        }
    }
    std::printf("rides of %.0f s\n", seconds / count);
    for (auto& [set, counts] : rides) {
        std::ranges::sort(counts);
        double sum = 0;
        for (int n : counts) sum += n;
        std::printf("set %d: %.1f rides (%d to %d)\n", set, sum / double(counts.size()), counts.front(), counts.back());
    }
}
