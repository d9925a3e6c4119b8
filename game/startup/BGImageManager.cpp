#include "startup/BGImageManager.h"

#include "plugins/core/AndroidNativeManager.h"
#include "plugins/core/QxPluginsLogs.h"

static constexpr const char* phoneSide = "com.velmoragames.plugins.bgimage.BGImageManager";
using Native = AndroidNativeManager;

void BGImageManager::InitializeImage(const std::string& imgName) {
    const std::string bytes = engine::readFile("assets/pictures/" + imgName);
    QxPluginsLogs::LogImportant((bytes.empty() ? "Error in reading image: " : "Read Image Successfully: ") + imgName);
    Native::CallStatic(phoneSide, "initializeBackgroundImage", Native::GetContextForAndroid(), bytes);
}

void BGImageManager::ShowImage(const std::string& imgName) {
    if (!Native::CallStatic<bool>(phoneSide, "isImageAlreadyInitialized")) InitializeImage(imgName);
    Native::CallStatic(phoneSide, "showBackgroudImage", Native::GetContextForAndroid());   // so it is spelled
}

void BGImageManager::HideAndDestroyImage() {
    Native::CallStatic(phoneSide, "hideBackgroudImage", Native::GetContextForAndroid());
}
