// Notifications, those that servers push and those that the game plans itself. The phone shows them; this tells it
// what it has to know, and hears which one has opened the game.
#pragma once

#include "engine.h"

#include <optional>

struct PushNotificationData {
    FIELD(int, pnid);   // a planned one is taken back by it
    FIELD(std::string, url);
    FIELD(std::string, pushData);   // for the game
    FIELD(std::string, title);
    FIELD(std::string, message);
    FIELD(std::string, imageUrl);
    FIELD(std::string, msgToShare);
    FIELD(std::string, linkToShare);
    FIELD(std::string, channelName);
    FIELD(bool, isLocalNotification);
    FIELD(bool, isOpenedFromPush);

    std::string ToJsonString() const;
    static std::vector<PushNotificationData> ParseJson(const std::string& text);
};

class QxPushNotification : public Component {
public:
    using Payloads = std::vector<PushNotificationData>;
    STATIC(Event<const std::string&>, onPushNotificationRegistration);   // the phone's id for pushes
    STATIC(Event<const Payloads&>, onNotificationOpened);                // none: the game was opened without

    static void AddScriptWithPluginManager();
    static void RegisterForPushNotification();   // once for each start
    static void SetPushNotificationState(bool on);
    static bool IsPushNotificationEnabled();
    static std::string GetPushNotificationToken();
    static void ClearAllNotifications();
    static void SetIsGameInBackground(bool value);
    static Payloads GetDeveloperDataOfNotifications();
    static void GetPendingPushData();
    static void UpdateNotificationConfigData();   // when the phone has to keep quiet

    static void ScheduleLocalNotification(PushNotificationData pushData, std::int64_t timeInMillis,
                                          const std::string& imagePathInStreamingAsset = "");
    static void CancelLocalNotification(int id);

    void onCreate() override { GetPendingPushData(); }
    void onAppPause(bool paused) override;
    void onAppQuit() override { SetIsGameInBackground(true); }
    MESSAGE(OnPushNotificationRegistration)(const std::string& regId);
};
