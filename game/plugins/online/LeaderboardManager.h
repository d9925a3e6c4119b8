// The suite's own boards, apart from the game's: of the world, of friends or a country, for a day, a week or all time.
#pragma once

#include "plugins/core/QxJsonHelper.h"

#include "engine.h"

#include <functional>
#include <map>

namespace picture {
struct Image;
}

namespace QxPlugins::Leaderboard {

enum class LeaderBoardCategory { GLOBAL, FRIENDS, COUNTRY };
enum class LeaderBoardType { DAILY, WEEKLY, LIFETIME };

// Somebody on a board, in the server's own words; without a rank it is "-".
struct LeaderboardPlayerDetail {
    std::string id, rank = "-", score, name, countryCode;

    std::int64_t GetScore() const { return Util::ConvertStringToLong(score, 0); }
    int GetRank() const { return Util::ConvertStringToInt(rank, 0); }
    std::string profileImageUrl() const;
    picture::Image GetProfileImage() const;   // empty until a friends' board has brought it
};

struct LeaderboardRequestData {
    std::string id, facebookId, countryCode;   // of the player
    int count = 0;                             // people that are wanted
    std::string friendList;                    // ids: "2001,2002"
    LeaderBoardCategory lbCategory = LeaderBoardCategory::GLOBAL;
    std::vector<LeaderBoardType> lbType = {LeaderBoardType::LIFETIME};
};

struct LeaderboardManager {
    using Players = std::vector<LeaderboardPlayerDetail>;   // best first
    using Boards = std::map<LeaderBoardType, Players>;
    using OnBoards = std::function<void(const Boards& boards)>;   // those that came, with the player on each

    static void PostScore(const std::string& playerId, int score, const std::string& userName,
                          const std::string& facebookId, const std::string& countryCode,
                          std::function<void(bool taken)> callback);
    static void GetLeaderboardFromServer(const std::string& userName, const std::string& userScore,
                                         LeaderboardRequestData request, OnBoards callback);
    // Asks the social network first who his friends are.
    static void GetFriendsLeaderboardDataFromFacebook(const std::string& userName, const std::string& userScore,
                                                      LeaderboardRequestData request, OnBoards callback);

    static Players GetLeaderboardFromCache(LeaderBoardCategory category, LeaderBoardType type);   // the last that came
    // Shows his newest score before any server knows it.
    static void AddCurrentPlayerDetails(const LeaderboardPlayerDetail& player, Players& list);

private:
    static Task fetch(LeaderboardRequestData request, LeaderboardPlayerDetail player, OnBoards callback);
    using Cache = std::map<LeaderBoardCategory, Boards>;
    STATIC(Cache, leaderboardDataDict);
};

}   // namespace QxPlugins::Leaderboard
