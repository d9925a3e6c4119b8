// What a server's reply is worth on the screen.
#include "social/LeaderBoardManager.h"
#include "base/DataManager.h"
#include "base/Globals.h"
#include "heroes/CharacterManager.h"
#include "phone/SocialNetwork.h"
#include "plugins/core/Deployment.h"
#include "plugins/core/QxJsonHelper.h"
#include "plugins/online/Transfer.h"
#include "run/GameManager.h"
#include "startup/AgeGateManager.h"

#include <algorithm>

using Board = LeaderBoardManager::Board;

namespace {

constexpr int MAX_NAME_LENGTH = 13;

// The first word, as far as a row has room for it.
std::string shownName(const std::string& name) {
    std::string shown;
    int letters = 0;
    for (const char one : plainName(name)) {
        letters += (one & 0xC0) != 0x80;   // the other bytes belong to the letter before
        if (one == ' ' || letters > MAX_NAME_LENGTH) break;
        shown += one;
    }
    return shown;
}

// --- Reading ---

const Value::List* peopleIn(const Value& reply, LeaderBoardType type) {
    static constexpr const char* names[] = {"daily", "weekly", "global", "global"};
    const Value* boards = reply.find("result");
    const Value* board = boards ? boards->find(names[int(type)]) : nullptr;
    return board ? board->as<Value::List>() : nullptr;
}

std::optional<FBUserData> readRow(const Value& person, const Value& details) {
    const Value *id = person.find("id"), *point = person.find("point"), *rank = person.find("rank"),
                *name = details.find("name");
    if (!id || !point || !rank || !name || !point->toInt() || !rank->toInt()) return {};
    return FBUserData{
        .id = id->text(), .name = shownName(name->text()), .rank = *rank->toInt(), .score = *point->toInt()};
}

// Those without details have never told the server who they are.
std::optional<Board> readRows(const Value::List& people) {
    Board rows;
    for (const Value& person : people) {
        const Value* details = person.find("userDetail");
        if (details && details->isNone()) continue;
        const auto row = details ? readRow(person, *details) : std::nullopt;
        if (!row) return {};
        rows.push_back(*row);
    }
    return rows;
}

// --- Choosing ---

void SortByRank(Board& board) {   // equal ones as they came, and whoever has none at the end
    std::ranges::stable_sort(board, {}, [](const FBUserData& one) { return unsigned(one.rank); });
}

void markPlayer(Board& board) {
    const std::string& player = GameManager::instance->m_userID;
    for (FBUserData& one : board) one.isPlayer = AgeGateManager::IsMinor() ? one.name == "Me" : one.id == player;
}

int placeOfPlayer(const Board& board) {   // behind the last one if he isn't there
    return int(std::ranges::find(board, true, &FBUserData::isPlayer) - board.begin());
}

void InsertUser(Board& board) {
    const GameManager& game = *GameManager::instance;
    board.push_back(
        {.id = game.m_userID, .name = shownName(game.m_username), .rank = FBUserData::unranked, .isPlayer = true});
}

// All of the best, and behind them the player.
void ProcessWorldData(Board& board, int count) {
    const std::size_t player = std::size_t(placeOfPlayer(board)), best = std::min(std::size_t(count), board.size());
    if (player == board.size()) {
        board.resize(best > 0 ? best - 1 : 0);
        InsertUser(board);
    } else if (player < best) {
        board.resize(best);
    } else {
        std::swap(board[best], board[player]);
        board.resize(best + 1);
    }
}

// Friends have ranks among themselves.
void ProcessFriendsData(Board& board) {
    for (int rank = 0; FBUserData & one : board) one.rank = ++rank;
    if (placeOfPlayer(board) == int(board.size())) InsertUser(board);
}

void giveFaces(Board& board) {
    const std::string network = deployment("socialGraph");
    for (FBUserData& one : board) {
        one.sprite = one.isPlayer ? CharacterManager::instance->face() : SocialNetwork::drawnFace(one.id);
        if (!network.empty()) one.picUrl = network + "/" + Transfer::escaped(one.id) + "/picture?height=300";
    }
}

struct Friend {
    FIELD(std::string, id);
    FIELD(std::string, name);
    FIELD(int, score);
};
struct Friends {
    FIELD(std::vector<Friend>, data);
};

}   // namespace

bool LeaderBoardManager::isDaily() { return Globals::RemoteNumber("DailyLeaderBoard", 0) != 0; }

std::optional<Board> LeaderBoardManager::ParseResponse_JSON(const Value& reply, LeaderBoardType type) const {
    const Value::List* people = peopleIn(reply, type);
    std::optional<Board> board = people ? readRows(*people) : std::nullopt;
    if (!board) return {};
    markPlayer(*board);
    SortByRank(*board);
    if (type == LeaderBoardType::Friends)
        ProcessFriendsData(*board);
    else
        ProcessWorldData(*board, fetchCount);
    giveFaces(*board);
    return board;
}

// The server has a score of his, but not his name.
bool LeaderBoardManager::isPlayerNameless(const Value& reply) {
    const Value::List* people = peopleIn(reply, LeaderBoardType::Friends);
    if (!people) return false;
    const auto player = std::ranges::find_if(*people, [](const Value& person) {
        const Value* id = person.find("id");
        return id && id->text() == GameManager::instance->m_userID;
    });
    if (player == people->end()) return false;
    const Value *details = player->find("userDetail"), *name = details ? details->find("name") : nullptr;
    return !name || name->text().empty();
}

// --- Friends ---

// Their ids for the server. Until it has answered, or where there is none, the network's own scores make the board.
void LeaderBoardManager::HandleGraphrequest(const std::string& reply) {
    const auto friends = QxJsonHelper::Deserialize<Friends>(reply, "friends");
    if (!friends) return;
    m_friendlist.clear();
    Board board = {{.id = GameManager::instance->m_userID,
                    .name = shownName(GameManager::instance->m_username),
                    .score = DataManager::instance->getHighScore(),
                    .isPlayer = true}};
    for (const Friend& one : friends->data) {
        m_friendlist += (m_friendlist.empty() ? "" : ",") + one.id;
        board.push_back({.id = one.id, .name = shownName(one.name), .score = one.score});
    }
    if (isThere() && !FacebookFriendDataList.empty()) return;
    std::ranges::stable_sort(board, std::greater(), &FBUserData::score);
    ProcessFriendsData(board);
    giveFaces(board);
    showFriends(std::move(board));
}

void LeaderBoardManager::showFriends(Board friends) {
    FacebookFriendDataList = std::move(friends);
    DataManager& data = *DataManager::instance;
    if (const FBUserData* next = GetNextFriend(data.getHighScore() - 1)) data.SetNextFriendsScore(next->score);
    onFetched();
}

// The best of them. Where the player isn't one of these, he and his neighbours stand in the last rows.
Board LeaderBoardManager::friendsInView() const {
    constexpr int neighbours = 5;
    Board board = FacebookFriendDataList;
    const int player = placeOfPlayer(board), all = int(board.size());
    if (all <= fetchCount) return board;
    if (player >= fetchCount && player < all) {
        const auto end = board.begin() + std::min(player + neighbours / 2 + 1, all);
        std::move(end - neighbours, end, board.begin() + fetchCount - neighbours);
    }
    board.resize(std::size_t(fetchCount));
    return board;
}

// What he has just ridden counts at once, whenever a server may hear of it.
void LeaderBoardManager::raisePlayer() {
    Board& board = FacebookFriendDataList;
    const int best = DataManager::instance->getHighScore();
    auto player = board.begin() + placeOfPlayer(board);
    if (player == board.end() || player->score >= best) return;
    player->score = best;
    if (player->rank == FBUserData::unranked) player->rank = player == board.begin() ? 1 : std::prev(player)->rank + 1;
    for (; player != board.begin() && std::prev(player)->score < best; --player) {
        std::swap(*player, *std::prev(player));
        std::swap(player->rank, std::prev(player)->rank);
    }
}

const FBUserData* LeaderBoardManager::GetNextFriend(int score) {
    const FBUserData* next = nullptr;
    for (const FBUserData& one : FacebookFriendDataList)
        if (!one.isPlayer && one.score > score && (!next || one.score < next->score)) next = &one;
    return next;
}
