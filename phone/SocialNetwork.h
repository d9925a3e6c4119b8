// A social network, as its kit for phones gives it to a game. phone.json names the player's account and his friends
// there, each with an id, a name and a best score:
//
//     "account": "1001 Mira", "friends": "2001 Sela 4200, 2002 Toma 1500"
//
// As delivered it names none. "account answers" tries out bad luck: "error", "empty" or "silence".
#pragma once

#include <functional>
#include <string>

struct SocialNetwork {
    struct Result {
        std::string text, error;
        bool cancelled = false;
        bool isGood() const { return error.empty() && !cancelled && !text.empty(); }
    };
    using Done = std::function<void(const Result&)>;

    static bool isThere();   // an account on this phone
    static bool isLoggedIn();
    static void logOut();
    static std::string accessToken();   // proves to a server who is logged in

    struct Post {
        std::string picture, words, link;   // the picture is one of the game's own, or an address
    };

    // The phone first asks the player, in front of the game.
    static void logIn(Done done);
    static void share(const Post& post, Done done);
    static void invite(const std::string& words, Done done);   // those whom he ticks: {"to": "2001,2002"}

    static std::string drawnFace(const std::string& id);   // of those without a picture: the same one each time
    static void get(const std::string& path, Done done);   // "/me" or "/me/friends"
};
