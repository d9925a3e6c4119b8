// Calls the player back to the game when something waits for him there.
#pragma once

#include "base/MBSingleton.h"

class LocalPushNotification : public MBSingleton<LocalPushNotification> {
public:
    std::int64_t DailyChallenge_1WordPnsTime = 180;   // seconds; a server may know better
    std::int64_t LevelUp_PnsTimer = 180;

    void onCreate() override;
    void ScheduleLocalNoti_Message(const std::string& message, const std::string& dataForDeveloper, int id,
                                   std::int64_t timeInMillis);   // takes the place of the one with this id
    void CancelNotification(int id);
};
