// Redeem codes: a server knows what each is good for, the game grants it, and no code counts twice.
#pragma once

#include "engine.h"

#include <functional>

namespace QxPlugins::ReedemRewardAPI {

enum class Error { None, E000, E001, E002, E003 };   // servers send these names

// What became of a code. The device remembers it.
struct ReedemRewardData {
    std::string id;
    std::string developerData;   // what the game has to grant, in its own words
    std::string errorDesc;
    Error errorCode = Error::None;
    bool isError = true;   // until a server accepts the code
    bool isCollected = false;

    void SetIsCollected();   // to be called when the reward is granted: from then on the code is used up
};

struct ReedemReward {
    using ReedemRewardDelegate = std::function<void(ReedemRewardData& result)>;
    static void Reedem(const std::string& id, ReedemRewardDelegate delegateMethod);   // called back once in any case
};

}   // namespace QxPlugins::ReedemRewardAPI
