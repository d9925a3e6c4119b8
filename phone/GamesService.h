// The phone's service for all games: it keeps the player's achievements and best scores, in phone.json.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

struct GamesService {
    static bool isSignedIn();
    static void signIn(std::function<void(bool success)> done);   // "games service": "refused" there says no
    static void signOut();

    // Nothing is kept while nobody is signed in.
    static void unlock(const std::string& achievement);
    static void postScore(const std::string& board, std::int64_t score);

    // Its own list, with ticks. A real one knows names and pictures itself.
    struct Achievement {
        std::string id, name, picture;
    };
    static void showAchievements(const std::vector<Achievement>& all, std::function<void()> wantsScores,
                                 std::function<void()> wantsToSignOut);
    static void showScores(const std::string& board);
};
