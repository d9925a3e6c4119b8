/*
 * Hands requests over to static Java methods, with the Android context as their first argument. A
 * dialog takes two steps that share the one static callback: showing it stores the handler, and
 * the answer arrives later through InvokeNativeDialogCallback, with a button that
 * ParseStringToDialogButton can make from its name.
 */
#include "plugins/core/AndroidUtil.h"

#include "plugins/core/AndroidNativeManager.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/QxPluginsLogs.h"

using Native = AndroidNativeManager;

void AndroidUtil::ShowToast(const std::string& msg, ToastDuration duration) {
    if (!DeviceInfoManager::isEditor)
        Native::CallStatic(Native::CLASS_UTIL, "showToast", Native::GetContextForAndroid(), msg, int(duration));
}

void AndroidUtil::ShowNativeDialog(const std::string& msg, const std::string& txtPositiveBtn,
                                   const std::string& txtNegativeBtn, const std::string& txtNeutralBtn,
                                   onClicked callbackFunction) {
    // Stored before the dialog opens, so that an answer finds its handler. There is one place for
    // it: a second dialog replaces the handler of the first.
    callback = std::move(callbackFunction);
    Native::CallStatic(Native::CLASS_ANDROID_DIALOG_UTIL, "showDialog", Native::GetContextForAndroid(), msg,
                       txtPositiveBtn, txtNegativeBtn, txtNeutralBtn);
}

DialogButton AndroidUtil::ParseStringToDialogButton(const std::string& buttonName) {
    return buttonName == "positive"   ? DialogButton::POSITIVE
           : buttonName == "negative" ? DialogButton::NEGATIVE
           : buttonName == "neutral"  ? DialogButton::NEUTRAL
                                      : DialogButton::NONE;
}

void AndroidUtil::InvokeNativeDialogCallback(DialogButton clickedButton) {
    // The copy keeps the function alive while it runs, since showing a dialog from inside it
    // assigns to callback.
    const onClicked answered = callback;   // it may show the next dialog
    if (answered) answered(clickedButton);
}

void AndroidUtil::RestartGame() {
    QxPluginsLogs::Log("AndroidUtil->RestartGame->>Called");
    Native::CallStatic(Native::CLASS_UTIL, "restartApplication", Native::GetContextForAndroid());
}

std::string AndroidUtil::ReadFileDataFromAndroidAssetFolder(const std::string& filePath) {
    QxPluginsLogs::Log("AndroidUtil->ReadFileFromAndroidAssetFolder->>Path:{0}", filePath);
    return Native::CallStatic<std::string>(Native::CLASS_UTIL, "readFileFromAsset", Native::GetContextForAndroid(),
                                           filePath);
}
