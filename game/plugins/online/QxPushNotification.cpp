#include "plugins/online/QxPushNotification.h"

#include "plugins/core/AndroidNativeManager.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/PluginsManager.h"
#include "plugins/core/ProjectManager.h"
#include "plugins/core/QxJsonHelper.h"

#include <algorithm>

COMPONENT(QxPushNotification);

namespace {

constexpr const char* push = "com.velmoragames.plugins.pushnotification.QxPushNotification";
constexpr const char* local = "com.velmoragames.plugins.pushnotification.QxLocalNotification";

template<class Result = void, class... Parameters>
Result phoneCall(const char* className, const char* method, const Parameters&... parameters) {
    return AndroidNativeManager::CallStatic<Result>(className, method, AndroidNativeManager::GetContextForAndroid(),
                                                    parameters...);
}

}   // namespace

std::string PushNotificationData::ToJsonString() const { return QxJsonHelper::Serialize(*this, QxJsonHelper::LeftOut); }

std::vector<PushNotificationData> PushNotificationData::ParseJson(const std::string& text) {
    return QxJsonHelper::Deserialize<std::vector<PushNotificationData>>(text).value_or(
        std::vector<PushNotificationData>());
}

void QxPushNotification::AddScriptWithPluginManager() {
    if (!PluginsManager::_instance) return QxPluginsLogs::Log("QxPluginManager is not setup properly");
    Object& root = *PluginsManager::_instance->object;
    if (!root.get<QxPushNotification>()) root.add<QxPushNotification>();
}

// The id comes later, as a message.
void QxPushNotification::RegisterForPushNotification() {
    QxPluginsLogs::Log("Initialization of Push Notification");
    if (DeviceInfoManager::isEditor) return;
    SetPushNotificationState(true);
    const ProjectManager& project = ProjectManager::GetInstance();
    if (DeviceInfoManager::GetPlatform() == Plateform::Amazon)
        phoneCall<std::string>(push, "registerForADM", PluginsManager::gameId, project.pushNotificationUrl);
    else if (DeviceInfoManager::IsAndroidLike())
        phoneCall<std::string>(push, "registerForGCM", project.androidProjectId, PluginsManager::gameId,
                               project.pushNotificationUrl);
    else
        QxPluginsLogs::Log("No Plateform Selected in Qx Plugins Manager");
    UpdateNotificationConfigData();
}

void QxPushNotification::OnPushNotificationRegistration(const std::string& regId) {
    QxPluginsLogs::Log(regId.empty() ? "Registration Failed" : "Registration Succeed : " + regId);
    onPushNotificationRegistration(regId);
}

void QxPushNotification::SetPushNotificationState(bool on) {
    if (DeviceInfoManager::IsAndroidLike()) phoneCall(push, "setPushNotificationState", on);
}

bool QxPushNotification::IsPushNotificationEnabled() {
    return DeviceInfoManager::IsAndroidLike() && phoneCall<bool>(push, "isNotificationEnabled");
}

std::string QxPushNotification::GetPushNotificationToken() {
    return phoneCall<std::string>(push, "getPushNotificationToken");
}

void QxPushNotification::ClearAllNotifications() {
    QxPluginsLogs::Log("ClearAllNotifications()->>");
    if (DeviceInfoManager::IsAndroidLike()) phoneCall(push, "clearNotifications");
}

void QxPushNotification::SetIsGameInBackground(bool value) { phoneCall(push, "setIsGameInBackground", value); }

QxPushNotification::Payloads QxPushNotification::GetDeveloperDataOfNotifications() {
    if (!DeviceInfoManager::IsAndroidLike()) return {};
    const std::string text = phoneCall<std::string>(push, "getSavedPushPayloadData");
    QxPluginsLogs::Log("NotificationData from Native: " + (text.empty() ? "null" : text));
    return PushNotificationData::ParseJson(text);
}

void QxPushNotification::GetPendingPushData() { onNotificationOpened(GetDeveloperDataOfNotifications()); }

void QxPushNotification::UpdateNotificationConfigData() {
    if (!DeviceInfoManager::IsAndroidLike()) return;
    std::string config = PluginsManager::GetVariableValue("qx_night_push_config_data");
    QxPluginsLogs::Log("UpdateNotificationConfigData()->>night config_data: " + (config.empty() ? "null" : config));
    std::erase(config, '\\');   // the server escapes its quotes
    if (!config.empty()) phoneCall(push, "updateNotificationConfigData", config);
}

void QxPushNotification::ScheduleLocalNotification(PushNotificationData pushData, std::int64_t timeInMillis,
                                                   const std::string& imagePathInStreamingAsset) {
    if (timeInMillis <= 0)
        return QxPluginsLogs::Log("Not scheduling Local Notification, timeInMillis <= 0, timeInMillis:{0}",
                                  timeInMillis);
    if (!DeviceInfoManager::IsAndroidLike())
        return QxPluginsLogs::Log("Message Notification not supported on this plateform");
    if (pushData.channelName.empty()) pushData.channelName = "VelmoraGames";
    phoneCall(local, "scheduleLocalNotification", pushData.ToJsonString(), timeInMillis, imagePathInStreamingAsset);
}

void QxPushNotification::CancelLocalNotification(int id) { phoneCall(local, "cancelLocalNotification", id); }

void QxPushNotification::onAppPause(bool paused) {
    if (DeviceInfoManager::isEditor) return;
    if (!paused) ClearAllNotifications(), GetPendingPushData();
    SetIsGameInBackground(paused);
}
