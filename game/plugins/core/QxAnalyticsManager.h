// The maker's own analytics: flat events of texts, handed to the suite's native library.
#pragma once

#include "engine.h"

struct QxAEvent {
    std::string name, subEvent;
    std::vector<std::string> params;   // up to 25
    std::string currencyName, currencyValue, accountBalance;

    std::string AppendSemiColonsInSubEvent() const;   // the sub-event and 25 values, always as many
    void Send() const;
};

enum class Money { Coins = 1, Tokens = 3 };
enum class Flow { Source, Sink };   // earned, spent

class QxAnalyticsManager : public Component {
public:
    STATIC(std::string, LastCollidedObstacleName);
    void onCreate() override;   // from now on events are sent, and pushes arrive

    // SendEvent_RevoruMarvek("Setting", "Sound", {"On"})
    static void SendEvent_RevoruMarvek(const std::string& eventname, const std::string& subeventname,
                                       std::vector<std::string> params = {});
    // With what it cost or brought, and the balance after it.
    static void SendEvent_RevoruMarvek(const std::string& eventname, const std::string& subeventname, Flow flow,
                                       int amount, Money money, int balance, std::vector<std::string> params = {});
};
