// The one way into the phone's Java side. A call that fails is told on the console and answers with false, 0 or an
// empty text.
#pragma once

#include "core/statics.h"
#include "phone/Java.h"

struct AndroidNativeManager {
    static constexpr const char* CLASS_DEVICE_UTILITIES = "com.velmoragames.plugins.utilities.DeviceUtility";
    static constexpr const char* CLASS_UTIL = "com.velmoragames.plugins.utilities.Util";
    static constexpr const char* CLASS_ANDROID_DIALOG_UTIL = "com.velmoragames.plugins.utilities.AndroidDialogUtil";

    using Bridge = phone::Value (*)(const std::string& className, const std::string& methodName,
                                    const phone::Values& parameters);
    STATIC(Bridge, _instance) = phone::call;

    // CallStatic<bool>(CLASS_UTIL, "isPermissionGranted", GetContextForAndroid(), permission)
    template<class Result = void, class... Parameters> static Result CallStatic(const std::string& className,
                                                                                const std::string& methodName,
                                                                                const Parameters&... parameters) {
        const phone::Value answer = call(className, methodName, {parameters...}, !std::is_void_v<Result>);
        if constexpr (!std::is_void_v<Result>) {
            const Result* result = std::get_if<Result>(&answer);
            return result ? *result : Result();
        }
    }

    static phone::Context GetContextForAndroid() { return {}; }

    static void NativeLog(const std::string& message);
    static void SetNativeLogs(bool value);
    static std::string GetAppDataDir();
    static std::string GetExternalStoragePath();
    static bool IsAppInPinnedMode();

private:
    static phone::Value call(const std::string& className, const std::string& methodName,
                             const phone::Values& parameters, bool hasResult);
};
