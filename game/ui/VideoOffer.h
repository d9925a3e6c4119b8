#pragma once

#include <functional>
#include <string>

// Whether a button for a video may be shown: there is one, and not all of today's were watched.
bool hasVideo(const std::string& placement);

// Shows the video. What it earns everywhere is VideoRewards' to give; `then` hears whether it was watched. It may come
// after the screen that asked is gone: let it hold values, not popups. False, with a friendly message: there is none.
bool offerVideo(const std::string& placement, std::function<void(bool earned)> then = {});

// Coins or hearts that a video brings, as its button shows them.
struct VideoMoney {
    int amount = 0;
    bool tokens = false;
    const char* reportedAs = "";
};
VideoMoney videoMoney(const std::string& placement);
