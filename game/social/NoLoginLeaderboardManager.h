#pragma once

#include "base/FBUserData.h"
#include "base/MBSingleton.h"

// One of the townspeople who ride against players without friends.
struct BotCount {
    FIELD(std::string, name);
    FIELD(int, score);
    FIELD(std::string, img);   // a sprite

    FBUserData row() const { return {.name = name, .score = score, .sprite = img}; }
};

// The board of the town: its people, the player and his friends.
class NoLoginLeaderboardManager : public MBSingleton<NoLoginLeaderboardManager> {
public:
    FIELD(std::vector<BotCount>, bots);   // best first

    void onCreate() override;
    static FBUserData player();
    std::vector<FBUserData> BotRank() const;                // best first, the player among them
    std::vector<FBUserData> aroundPlayer(int rows) const;   // he and his neighbours on the board
    int GetNextFriend() const;                              // the weakest who is still ahead of this run; none: -1

private:
    void ReadData(const std::string& fileName);   // at the start, and when a server has sent others
};
