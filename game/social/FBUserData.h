#pragma once

#include <memory>
#include <string>

namespace picture {
struct TextureStore;
}

// Somebody on a board.
struct FBUserData {
    std::string id, name;
    int rank = 0;
    int score = 0;
    bool isPlayer = false;
    std::string sprite;   // the face of one of the townspeople; friends have a picture
    std::string picUrl;
    std::string week;   // that he has won
    std::shared_ptr<const picture::TextureStore> profile_pic;
};
