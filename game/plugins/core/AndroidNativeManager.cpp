#include "plugins/core/AndroidNativeManager.h"

#include "engine.h"
#include "plugins/core/DeviceInfoManager.h"

phone::Value AndroidNativeManager::call(const std::string& className, const std::string& methodName,
                                        const phone::Values& parameters, bool hasResult) {
    if (DeviceInfoManager::isEditor && !hasResult) return {};
    try {
        return _instance(className, methodName, parameters);
    } catch (const std::exception& failure) {
        logProblem("the phone can't do " + methodName + ": " + failure.what());
        return {};
    }
}

void AndroidNativeManager::NativeLog(const std::string& message) {
    CallStatic(CLASS_UTIL, "printLog", "QxPlugins_Native->>", message);
}

void AndroidNativeManager::SetNativeLogs(bool value) { CallStatic(CLASS_UTIL, "setDebugFlag", value); }

std::string AndroidNativeManager::GetAppDataDir() {
    return CallStatic<std::string>(CLASS_UTIL, "getAppDataDir", GetContextForAndroid());
}

std::string AndroidNativeManager::GetExternalStoragePath() {
    return CallStatic<std::string>(CLASS_UTIL, "getExternalStoragePath", GetContextForAndroid());
}

bool AndroidNativeManager::IsAppInPinnedMode() {
    return CallStatic<bool>(CLASS_UTIL, "isAppInPinnedMode", GetContextForAndroid());
}
