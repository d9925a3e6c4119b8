/*
 * Passes home screen shortcuts to a Java class and asks it which one was clicked. The native calls
 * are made on Android-like platforms; elsewhere no shortcut is made and the launch value is empty.
 * Clearing that value is a step of its own, left to the caller.
 */
#include "plugins/core/QxNativeShortcutIconUtil.h"

#include "plugins/core/AndroidNativeManager.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/QxPluginsLogs.h"

using Native = AndroidNativeManager;
// The class is found by this text at run time, so renaming it on the Java side breaks the calls
// without any error from the C++ build.
static constexpr const char* CLASS_SHORTCUTS = "com.velmoragames.plugins.appshortcuts.QxAppShortcutsUtil";

void QxNativeShortcutIconUtil::AddHomeScreenIcon(const std::string& title, const std::string& subTitle,
                                                 const std::string& developerData, const std::string& imgName) {
    QxPluginsLogs::Log("QxNativeShortcutIconUtil()->>Adding Shortcut for Title: " + title);
    // The developer data goes first here, unlike in this method's own parameters. All four are
    // strings, so a wrong order would still compile.
    if (DeviceInfoManager::IsAndroidLike())
        Native::CallStatic(CLASS_SHORTCUTS, "setDynamicShortcut", Native::GetContextForAndroid(), developerData, title,
                           subTitle, imgName);
}

std::string QxNativeShortcutIconUtil::GetShortcutIconLaunchValue() {
    if (DeviceInfoManager::isEditor) return "";
    std::string value;
    if (DeviceInfoManager::IsAndroidLike())
        value =
            Native::CallStatic<std::string>(CLASS_SHORTCUTS, "getClickedShortIconId", Native::GetContextForAndroid());
    QxPluginsLogs::Log("QxNativeShortcutIconUtil.GetShortcutIconLaunchValue()->>Value: " + value);
    return value;
}

void QxNativeShortcutIconUtil::ResetShortcutIconLaunchValue() {
    QxPluginsLogs::Log("QxNativeShortcutIconUtil.ResetShortcutIconLaunchValue()->>Called");
    if (DeviceInfoManager::IsAndroidLike())
        Native::CallStatic(CLASS_SHORTCUTS, "resetClickedShortIconValueInPref", Native::GetContextForAndroid());
}
