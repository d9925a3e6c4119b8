// Toasts and dialogs of the phone, and what else only its own system does.
#pragma once

#include "engine.h"

#include <functional>

enum class DialogButton { NONE, POSITIVE, NEGATIVE, NEUTRAL };
enum class ToastDuration { LENGTH_SHORT, LENGTH_LONG };

struct AndroidUtil {
    using onClicked = std::function<void(DialogButton)>;

    static void ShowToast(const std::string& msg, ToastDuration duration = ToastDuration::LENGTH_SHORT);

    // Buttons without a text are left out.
    static void ShowNativeDialog(const std::string& msg, const std::string& txtPositiveBtn,
                                 const std::string& txtNegativeBtn, const std::string& txtNeutralBtn,
                                 onClicked callbackFunction);
    static DialogButton ParseStringToDialogButton(const std::string& buttonName);   // "positive"
    static void InvokeNativeDialogCallback(DialogButton clickedButton);             // of the dialog shown last

    static void RestartGame();
    static std::string ReadFileDataFromAndroidAssetFolder(const std::string& filePath);

private:
    STATIC(onClicked, callback);
};
