#pragma once

#include "ui/Reward.h"

enum class GUIState;

// Which day of the daily word it is, and how much of it is left. Without a server the phone's own days count, from
// midnight to midnight.
struct TimerAPIDATA {
    int timeId = 0;                                      // of the day; the next one has the next number
    std::int64_t startDateTime = 0, timeRemaining = 0;   // milliseconds
};

// The daily word: a new one each day, and a reward that grows with the days on which it was found.
class DailyChallenge : public Component {
public:
    STATIC(Ref<DailyChallenge>, instance);

    TimerAPIDATA TimerAPIDATA_Obj;
    Event<> onNewDay;

    void onCreate() override { instance = this; }
    void onFrame() override;   // a new day begins when nobody rides and nothing is owed for the old one

    void AccessTimerAPI();
    std::int64_t timeRemaining() const;   // now
    std::string NextDayWord() const;

    bool isRewardDue() const;         // the word is complete, and nothing was given for it yet
    void ShowReward(GUIState then);   // gives it, and leads on to that page

    static int today(int days);   // the day slot, 0 to 4, after so many days in a row

    struct Prize {
        Reward reward;
        const char* picture;
    };
    static const Prize& prize(int days);   // of that slot

private:
    void arrive(const TimerAPIDATA& reply);
    void RequestDailyChallengeWord();
    std::string wordOf(int day) const;

    std::int64_t asked = 0, arrived = 0;   // when the last reply was asked for and came, by the device's clock
    int zone = 0;                          // minutes ahead of UTC when it came
};
