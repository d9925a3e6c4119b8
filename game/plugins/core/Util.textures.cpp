// Downloaded pictures are files until they are shown.
#include "picture/picture.h"

#include "plugins/core/QxMainThreadHelper.h"
#include "plugins/core/QxPluginsLogs.h"
#include "plugins/core/Util.h"
#include "plugins/core/Workers.h"

picture::Image Util::LoadTextureFromFile(const std::string& filePath) {
    const std::string file = ReadAllBytes(filePath);
    picture::Image image = picture::Image::read({reinterpret_cast<const std::uint8_t*>(file.data()), file.size()});
    if (file.empty())
        QxPluginsLogs::Log("LoadTextureFromFile()->>Image does not exist for path: {0}", filePath);
    else if (image.rgba.empty())
        QxPluginsLogs::LogException(std::runtime_error("no picture: " + filePath));
    return image;
}

void Util::LoadImageFromFilePath(const std::string& path, std::function<void(const picture::Image&)> callback) {
    workers::start([path, callback = std::move(callback)] {
        QxMainThreadHelper::ExecuteActionOnMainThread(
            [image = LoadTextureFromFile(path), callback = std::move(callback)] { callback(image); });
    });
}

void Util::SaveTextureInLocalStorage(const picture::Image& texture, const std::string& filePath) {
    if (filePath.empty()) return QxPluginsLogs::Log("FileName is null");
    CreateDirectory(filePath);
    const std::string fresh = filePath + (filePath.find(".png") != filePath.npos ? ".new.png" : ".new.jpg");
    if (!texture.write(fresh) || std::rename(fresh.c_str(), filePath.c_str()) != 0)
        throw std::runtime_error("can't write the picture " + filePath);
}
