#pragma once

#include <memory>
#include <string>

namespace picture {
struct TextureStore;
}

// A friend on the board.
struct FBUserData {
    std::string id, name;
    int rank = 0;
    int score = 0;
    std::string picUrl;
    std::shared_ptr<const picture::TextureStore> profile_pic;
};
