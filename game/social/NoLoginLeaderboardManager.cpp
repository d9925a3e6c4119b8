#include "social/NoLoginLeaderboardManager.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "heroes/CharacterManager.h"
#include "plugins/online/GameBalancingPlugin.h"
#include "social/LeaderBoardManager.h"

#include <algorithm>

COMPONENT(NoLoginLeaderboardManager);

namespace {

constexpr const char* townspeople = "NoLoginLeaderboardConfig.txt";

struct BotsData {
    FIELD(std::vector<::BotCount>, BotCount);
};

}   // namespace

void NoLoginLeaderboardManager::onCreate() {
    MBSingleton::onCreate();
    ReadData(townspeople);
    GameBalancingPlugin::OnFileDownloadComplete.add(this, &NoLoginLeaderboardManager::ReadData);
}

void NoLoginLeaderboardManager::ReadData(const std::string& fileName) {
    if (fileName != townspeople) return;
    BotsData file;
    fromJson(GameBalancingPlugin::GetFileData(fileName), file);
    bots = file.BotCount;
}

FBUserData NoLoginLeaderboardManager::player() {
    return {.name = Globals::GetText("UI_You"),
            .score = DataManager::instance->getHighScore(),
            .isPlayer = true,
            .sprite = CharacterManager::instance->face()};
}

std::vector<FBUserData> NoLoginLeaderboardManager::BotRank() const {
    std::vector<FBUserData> board = LeaderBoardManager::FacebookFriendDataList;
    std::erase_if(board,
                  [](const FBUserData& one) { return one.isPlayer; });   // his best may be newer than the server's
    for (const BotCount& bot : bots) board.push_back(bot.row());
    board.push_back(player());
    std::ranges::stable_sort(board, std::greater(), &FBUserData::score);
    for (int rank = 0; FBUserData & row : board) row.rank = ++rank;
    return board;
}

std::vector<FBUserData> NoLoginLeaderboardManager::aroundPlayer(int rows) const {
    const std::vector<FBUserData> board = BotRank();
    const int count = int(board.size()),
              player = int(std::ranges::find(board, true, &FBUserData::isPlayer) - board.begin());
    const int first = std::clamp(player - rows / 2, 0, std::max(count - rows, 0));
    return {board.begin() + first, board.begin() + std::min(first + rows, count)};
}

int NoLoginLeaderboardManager::GetNextFriend() const {
    DataManager& data = *DataManager::instance;
    if (bots.empty() || data.getHighScore() >= bots.front().score) return -1;
    int next = int(bots.size()) - 1;
    while (next >= 0 && bots[std::size_t(next)].score <= data.getScore(false)) --next;
    if (next >= 0) data.SetBeatTotalNoLoginFriendsCount(next);
    return next;
}
