#include "ui/LocalPushNotification.h"

#include "plugins/core/PluginsManager.h"
#include "plugins/online/QxPushNotification.h"

COMPONENT(LocalPushNotification);

void LocalPushNotification::onCreate() {
    MBSingleton::onCreate();
    if (!app().online) return;
    DailyChallenge_1WordPnsTime = PluginsManager::GetVariableValue("localpushDC", DailyChallenge_1WordPnsTime);
    LevelUp_PnsTimer = PluginsManager::GetVariableValue("localpushLevelup", LevelUp_PnsTimer);
}

void LocalPushNotification::ScheduleLocalNoti_Message(const std::string& message, const std::string& dataForDeveloper,
                                                      int id, std::int64_t timeInMillis) {
    CancelNotification(id);
    PushNotificationData notification;
    notification.message = message, notification.pushData = dataForDeveloper, notification.pnid = id;
    QxPushNotification::ScheduleLocalNotification(notification, timeInMillis);
}

void LocalPushNotification::CancelNotification(int id) { QxPushNotification::CancelLocalNotification(id); }
