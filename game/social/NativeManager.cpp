#include "social/NativeManager.h"

#include "app/run.h"
#include "base/DataManager.h"
#include "picture/picture.h"
#include "plugins/core/AndroidNativeManager.h"
#include "plugins/core/Deployment.h"
#include "ui/GUIClickEventReceiver.h"

#include <filesystem>

using Native = AndroidNativeManager;

static const ClickActions actions{{ClickType::OnNativeShare, [](auto&) { NativeManager::NativeAndroidShare(); }}};

void NativeManager::NativeAndroidShare() {
    const std::string file = app().dataFolder + "/Scrshot.png";
    std::error_code none;
    std::filesystem::remove(file, none);   // never the last one
    takePicture().write(file);
    ShareImage(file, "Pellwin Junior", "Pellwin Junior",
               "Come and ride in Pellwin Junior! I Just ran " + std::to_string(DataManager::instance->getScore(false)) +
                   " meters, can you beat me ? " + deployment("gamePage"));
}

void NativeManager::ShareImage(const std::string& imageFileName, const std::string& subject, const std::string& title,
                               const std::string& message) {
    Native::CallStatic("android.content.Intent", "send", Native::GetContextForAndroid(), imageFileName, subject, title,
                       message);
}
