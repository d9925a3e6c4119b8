#pragma once

#include <memory>
#include <string>

namespace picture {
struct TextureStore;
}

// A stranger's name, on one line and in plain letters: square brackets would be read as marks.
inline std::string plainName(std::string name) {
    for (char& letter : name) {
        if (letter == '[') letter = '(';
        if (letter == ']') letter = ')';
        if (static_cast<unsigned char>(letter) < ' ') letter = ' ';
    }
    return name;
}

// Somebody on a board.
struct FBUserData {
    static constexpr int unranked = -1;

    std::string id, name;
    int rank = 0;
    int score = 0;
    bool isPlayer = false;
    std::string sprite;   // a drawn face
    std::string picUrl;
    std::shared_ptr<const picture::TextureStore> profile_pic;   // shown in its place
    std::string week;                                           // that he has won

    bool operator==(const FBUserData&) const = default;
};
