#pragma once

#include "ads/AdMonetizationVariables.h"

#include <functional>
#include <string>

bool hasVideo(const std::string& placement);   // there is one, and a network to bring it

// A video for something that is given `left` times more today. Says so in a friendly message when there is none.
// Whatever the video earns everywhere is GameManager's to give; `then` hears whether it was watched. It may come
// after the screen that asked is gone: let it hold values, not popups. False: no video was asked for.
bool offerVideo(const std::string& placement, int left, std::function<void(bool earned)> then = {});

// What the banner of the results pays for a video, and shows.
struct VideoReward {
    int amount = 0;
    bool tokens = false;
};
VideoReward resultReward();
