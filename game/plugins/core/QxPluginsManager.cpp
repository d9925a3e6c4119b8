/*
 * Brings the service suite up once and reports the player's country a little later. Initialize
 * prepares the helpers that need no root object, then the cloud values, and only then adds the
 * component, whose onCreate starts the base suite and the parts that hang on it. The country event
 * runs as a task of that component.
 */
#include "plugins/core/QxPluginsManager.h"

#include "phone/Phone.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/PluginsCloudPref.h"
#include "plugins/core/ProjectManager.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "plugins/core/QxDebugConfigData.h"
#include "plugins/core/QxMainThreadHelper.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/core/QxPluginsCPPManager.h"
#include "plugins/core/QxPluginsLogs.h"
#include "plugins/online/QxCountryUtil.h"
#include "plugins/online/QxPushNotification.h"

COMPONENT(QxPluginsManager);

QxPluginsManager& QxPluginsManager::Initialize() {
    // A second call sets up neither the helpers nor the cloud values again.
    if (_instance) {
        QxPluginsLogs::LogImportant("QxPluginsManagerInitialize()->>Already Initialized");
        return static_cast<QxPluginsManager&>(*_instance);
    }
    InitializeUtilClasses();
    PluginsCloudPref::Initialize();
    return *makeObject("QxPluginManager")->add<QxPluginsManager>();
}

// The order matters: the log needs the phone's folder, the phone its Java side, and all of them the queue.
void QxPluginsManager::InitializeUtilClasses() {
    QxMainThreadHelper::CreateInstance();
    // Set before the later steps can log, since Log_Native picks its target by this flag.
    QxPluginsLogs::isEditor = DeviceInfoManager::isEditor;
    DeviceInfoAndroid::Initialize();
    NativeLogs::Initialize();
    QxPlayerPref::CreateInstance();
    QxDebugConfigData::Apply();
}

void QxPluginsManager::onCreate() {
    QxPushNotification::SetIsGameInBackground(false);
    PluginsManager::onCreate();
    QxPushNotification::AddScriptWithPluginManager();
    QxPluginsCPPManager::Initialize();
    if (const std::string off = ProjectManager::ServicesWithoutAddress(); !off.empty())
        Phone::current().log("Without an address these services are off: " + off);
    // Started as a task, so its five seconds of waiting don't hold up onCreate.
    startTask(SendQxAEventForCountry());
}

// By then the country is known, if it ever will be.
Task QxPluginsManager::SendQxAEventForCountry() {
    co_await realSeconds(5);
    QxAEvent event{.name = "Player_Data"};
    event.params = {QxCountryUtil::GetCountry(), QxCountryUtil::GetCountryCode()};
    event.Send();
}
