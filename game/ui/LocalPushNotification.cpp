#include "ui/LocalPushNotification.h"

#include "plugins/core/PluginsManager.h"
#include "plugins/core/Util.h"
#include "plugins/online/QxPushNotification.h"

COMPONENT(LocalPushNotification);

void LocalPushNotification::onCreate() {
    MBSingleton::onCreate();
    if (!app().online) return;
    const auto read = [](const char* name, std::int64_t& delay) {
        delay = Util::ConvertStringToLong(PluginsManager::GetVariableValue(name), delay);
    };
    read("localpushDC", DailyChallenge_1WordPnsTime);
    read("localpushLevelup", LevelUp_PnsTimer);
}

void LocalPushNotification::ScheduleLocalNoti_Message(const std::string& message, const std::string& dataForDeveloper,
                                                      int id, std::int64_t timeInMillis) {
    CancelNotification(id);
    PushNotificationData notification;
    notification.message = message, notification.pushData = dataForDeveloper, notification.pnid = id;
    QxPushNotification::ScheduleLocalNotification(notification, timeInMillis);
}

void LocalPushNotification::CancelNotification(int id) { QxPushNotification::CancelLocalNotification(id); }
