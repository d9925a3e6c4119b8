#include "plugins/online/QxImageUtil.h"

#include "picture/picture.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/core/QxPluginsLogs.h"
#include "plugins/core/QxPref.h"
#include "plugins/core/Util.h"
#include "plugins/online/Answer.h"
#include "plugins/online/GameBalancingPlugin.h"
#include "plugins/online/NetworkUtil.h"

#include <filesystem>

namespace fs = std::filesystem;

namespace {

std::string folder() { return app().dataFolder + "/GameImages/"; }

// What is no picture isn't kept.
picture::Image store(const std::string& path, const std::string& file) {
    picture::Image image = picture::Image::read({reinterpret_cast<const std::uint8_t*>(file.data()), file.size()});
    return !image.rgba.empty() && Util::WriteFile(path, file, "SaveImageToDisk->>") ? image : picture::Image();
}

// Which versions are kept: the server's name for each, and its address.
class Index {
public:
    static Index& get() {
        if (!index) index = std::make_shared<Index>();
        return *index;
    }
    Index() : pref_(QxPluginHost::GetQxPluginsDataFolderPath() + "/ImageDownloadedCache.json") { deleteOldImages(); }

    bool knows(const std::string& eTag) const { return pref_.HasKey(eTag); }
    void put(const std::string& eTag, const std::string& url) {
        forgetIf([&](const std::string& other) { return other == url; });
        pref_.PutValue(eTag.empty() ? std::to_string(Util::GetMilliSeconds(Util::Now())) : eTag, url);
    }

private:
    template<class Condition> void forgetIf(Condition isMeant) {
        for (const Value::Member& entry : Value::Record(pref_.GetDictionary()))
            if (isMeant(entry.value.text())) pref_.DeleteKeyWithoutSave(entry.key);
    }

    void deleteOldImages() {
        int days = GameBalancingPlugin::GetVariableValue("QX_IMAGE_DAYS_DIFF_TO_DELETE", 0);
        if (days <= 0) days = 15;
        QxImageUtil::deleteUnread(folder(), std::chrono::days(days + 1));
        forgetIf([](const std::string& url) { return !QxImageUtil::IsImageDownloaded(url); });
        pref_.Save();
    }

    QxPref pref_;
    STATIC(std::shared_ptr<Index>, index);
};

// The newest picture, if the server has one.
Task renew(std::string url, picture::Image& image) {
    QxImageUtil::Download download{url, QxImageUtil::GetImagePath(url)};
    Task fetched = QxImageUtil::fetch(download, image);
    co_await std::move(fetched);
    if (!image.rgba.empty()) Index::get().put(download.eTag, url);
}

// A server that doesn't answer, or has no name for its version, has nothing new.
bool isChanged(const Reply& head) {
    const std::string eTag = NetworkUtil::GetServerETag(head);
    return head.error.empty() && !eTag.empty() && !Index::get().knows(eTag);
}

Task show(std::string url, std::function<void(const picture::Image&)> callback) {
    picture::Image image;
    if (!QxImageUtil::IsImageDownloaded(url)) {
        co_await renew(url, image);
        co_return callback(image);
    }
    Background kept([path = QxImageUtil::GetImagePath(url)] { return QxImageUtil::load(path); });
    image = co_await kept;
    callback(image);
    Transfer::Request question = get(url);
    question.method = "HEAD";
    Transfer head(question);
    co_await head;
    if (isChanged(head)) co_await renew(url, image);   // shown the next time
}

}   // namespace

std::string QxImageUtil::GetImagePath(const std::string& imageUrl) {
    return imageUrl.empty() ? "" : folder() + Util::GenerateMD5FromString(imageUrl);
}

bool QxImageUtil::IsImageDownloaded(const std::string& imageUrl) { return Util::IsFileExist(GetImagePath(imageUrl)); }
picture::Image QxImageUtil::GetImageFromUrl(const std::string& imageUrl) { return load(GetImagePath(imageUrl)); }
void QxImageUtil::DeleteImage(const std::string& url) { Util::DeleteFile(GetImagePath(url)); }

void QxImageUtil::GetImageFromUrl(const std::string& imageUrl, std::function<void(const picture::Image&)> callback) {
    QxPluginHost::hostComponent->startTask(show(imageUrl, std::move(callback)));
}

void QxImageUtil::DownloadImagesFromUrl(const std::vector<std::string>& imagesUrlList,
                                        std::function<void(int)> callback) {
    QxPluginHost::hostComponent->startTask(DownloadImagesFromUrl_Coroutine(imagesUrlList, std::move(callback)));
}

Task QxImageUtil::DownloadImagesFromUrl_Coroutine(std::vector<std::string> imageUrlList,
                                                  std::function<void(int)> callback) {
    int count = 0;
    for (const std::string& url : imageUrlList) {
        picture::Image image;
        if (!IsImageDownloaded(url)) co_await renew(url, image);
        count += IsImageDownloaded(url);
    }
    if (callback) callback(count);
}

Task QxImageUtil::fetch(Download& download, picture::Image& image) {
    Transfer transfer(get(download.url));
    co_await transfer;
    if (transfer.status == 200 && transfer.error.empty()) {
        download.eTag = NetworkUtil::GetServerETag(transfer);
        Background stored([path = download.path, file = std::move(transfer.body)] { return store(path, file); });
        image = co_await stored;
    }
    if (image.rgba.empty())
        QxPluginsLogs::Log("QxImageUtil->>Error in downloading file, Url: {0}, Error: {1}, StatusCode: {2}",
                           download.url, transfer.error, int(transfer.status));
}

// Looking at a picture makes its file young: most disks don't note when it was read.
picture::Image QxImageUtil::load(const std::string& path) {
    if (!Util::IsFileExist(path)) return {};
    std::error_code ignored;
    fs::last_write_time(path, fs::file_time_type::clock::now(), ignored);
    return picture::Image::read(path);
}

void QxImageUtil::deleteUnread(const std::string& folder, std::chrono::hours since) {
    const auto oldest = fs::file_time_type::clock::now() - since;
    std::error_code none;
    for (const auto& file : fs::directory_iterator(folder, none))
        if (file.last_write_time(none) < oldest) fs::remove(file.path(), none);
}
