#pragma once

#include "base/Saved.h"
#include "engine.h"
#include "social/FacebookUserData.h"

using namespace engine;

class Value;

// The challenge of the week. Its server knows the player by an id that it has given him; data/deployment.json says
// where it is.
class SocialManager : public Component {
public:
    STATIC(Ref<SocialManager>, instance);

    static bool isThere();   // a server, and an account to take part with

    FacebookUserData data;
    bool isWeeklyChallengeParsingDone = false;

    Task GetWeeklyChallengeData();        // ends in any case; then the flag says whether there is news
    void UpdateWeeklyChallengePoints();   // with the score of this ride

    void onCreate() override;

private:
    bool ParseUserInfo(const std::string& jsonString);   // false: it is no reply. What it doesn't name stays
    void accessData(const Value& part);
    void readPoints(std::int64_t points);
    void markPlayer();   // in the list of this week
    void forget();       // whoever logs in next is somebody else

    Saved<std::string> PlayerID{"PlayerID", "0"};
};
