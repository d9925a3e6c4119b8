/*
 * Keeps pictures from servers in a folder, one file per address, beside an index of the ETags they
 * came with. A request runs through show: renew downloads the picture if none is kept, load reads
 * it, and the callback gets it. For a picture that was already kept, a HEAD request then decides
 * whether renew fetches a newer one. fetch checks and writes the file on a worker, and renew notes
 * the ETag once that has worked. load also renews the file's date, by which the clean-up at the
 * index's creation judges what is unread.
 */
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
#include <mutex>

namespace fs = std::filesystem;

namespace {

std::string folder() { return app().dataFolder + "/GameImages/"; }

// One picture after the other: several large ones at once fill the memory, and the game's end waits for them all.
template<class Work> auto alone(Work work) {
    static std::mutex one;
    const std::lock_guard held(one);
    // Asked once the lock is held, so work that queued up while the game was ending gives up with
    // an empty result: false for a save, an empty picture for a load.
    return workers::areEnding() ? decltype(work())() : work();
}

// Decodes the whole body in memory: an error page sent with status 200 yields no pixels and so
// isn't stored.
bool isPicture(const std::string& file) {
    return !picture::Image::read({reinterpret_cast<const std::uint8_t*>(file.data()), file.size()}).rgba.empty();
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
    // Drops the address's former version first, or knows() would go on recognising an ETag whose
    // picture has been replaced. Without an ETag the present time in milliseconds is the key.
    void put(const std::string& eTag, const std::string& url) {
        forgetIf([&](const std::string& other) { return other == url; });
        pref_.PutValue(eTag.empty() ? std::to_string(Util::GetMilliSeconds(Util::Now())) : eTag, url);
    }

private:
    // Walks a Record of its own, because deleting from pref_ while going through its dictionary
    // would upset the loop.
    template<class Condition> void forgetIf(Condition isMeant) {
        for (const Value::Member& entry : Value::Record(pref_.GetDictionary()))
            if (isMeant(entry.value.text())) pref_.DeleteKeyWithoutSave(entry.key);
    }

    void deleteOldImages() {
        int days = GameBalancingPlugin::GetVariableValue("QX_IMAGE_DAYS_DIFF_TO_DELETE", 0);
        // A missing, zero or negative setting means 15; with the day added below, a file goes
        // after more than 16 days unread.
        if (days <= 0) days = 15;
        QxImageUtil::deleteUnread(folder(), std::chrono::days(days + 1));
        // Has to follow the deletion, since an entry is dropped when its file is gone.
        forgetIf([](const std::string& url) { return !QxImageUtil::IsImageDownloaded(url); });
        pref_.Save();
    }

    QxPref pref_;
    STATIC(std::shared_ptr<Index>, index);
};

// The newest picture, if the server has one.
Task renew(std::string url) {
    QxImageUtil::Download download{url, QxImageUtil::GetImagePath(url)};
    co_await QxImageUtil::fetch(download);
    // After a failed download the index keeps the old ETag, so the next look finds the change
    // again and retries.
    if (download.isKept) Index::get().put(download.eTag, url);
}

// A server that doesn't answer, or has no name for its version, has nothing new.
bool isChanged(const Reply& head) {
    const std::string eTag = NetworkUtil::GetServerETag(head);
    return head.error.empty() && !eTag.empty() && !Index::get().knows(eTag);
}

Task show(std::string url, std::function<void(const picture::Image&)> callback) {
    const bool wasKept = QxImageUtil::IsImageDownloaded(url);
    if (!wasKept) co_await renew(url);
    picture::Image image;
    Task loading = QxImageUtil::load(QxImageUtil::GetImagePath(url), image);
    co_await std::move(loading);
    // Comes before the HEAD request, so a kept picture doesn't wait for the network. After a
    // failed first download the image is still empty.
    callback(image);
    if (!wasKept) co_return;
    Transfer head(get(url, "HEAD"));
    co_await head;
    if (isChanged(head)) co_await renew(url);   // shown the next time
}

}   // namespace

std::string QxImageUtil::GetImagePath(const std::string& imageUrl) {
    return imageUrl.empty() ? "" : folder() + Util::GenerateMD5FromString(imageUrl);
}

bool QxImageUtil::IsImageDownloaded(const std::string& imageUrl) { return Util::IsFileExist(GetImagePath(imageUrl)); }
picture::Image QxImageUtil::GetImageFromUrl(const std::string& imageUrl) { return load(GetImagePath(imageUrl)); }
// The index entry stays until put replaces it or a later clean-up finds the file missing.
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
        if (!IsImageDownloaded(url)) co_await renew(url);
        // An address listed twice counts twice, though one download is enough: a, b, a with b
        // failing gives 2.
        count += IsImageDownloaded(url);
    }
    if (callback) callback(count);
}

// The caller's Download must outlive the task, because its fields are filled in after the waits;
// renew keeps it in its own coroutine.
Task QxImageUtil::fetch(Download& download) {
    Transfer transfer(get(download.url));
    co_await transfer;
    if (transfer.status == 200 && transfer.error.empty()) {
        download.eTag = NetworkUtil::GetServerETag(transfer);
        Background stored([path = download.path, file = std::move(transfer.body)] {
            return alone([&] { return isPicture(file) && Util::WriteFile(path, file, "SaveImageToDisk->>"); });
        });
        download.isKept = co_await stored;
    }
    // The logged error is empty when the request went through but the body was no picture or
    // couldn't be written.
    if (!download.isKept)
        QxPluginsLogs::Log("QxImageUtil.GetImageFromUrl_Coroutine()->>Error in downloading file, Error: " +
                           transfer.error);
}

Task QxImageUtil::load(std::string path, picture::Image& image) {
    Background read([path] { return alone([&] { return load(path); }); });
    image = co_await read;
}

// Looking at a picture makes its file young: most disks don't note when it was read.
picture::Image QxImageUtil::load(const std::string& path) {
    if (!Util::IsFileExist(path)) return {};
    std::error_code ignored;
    fs::last_write_time(path, fs::file_time_type::clock::now(), ignored);
    return picture::Image::read(path);
}

// Goes by the date of last writing, which load moves forward. A folder that doesn't exist gives an
// empty loop, not an exception.
void QxImageUtil::deleteUnread(const std::string& folder, std::chrono::hours since) {
    const auto oldest = fs::file_time_type::clock::now() - since;
    std::error_code none;
    for (const auto& file : fs::directory_iterator(folder, none))
        if (file.last_write_time(none) < oldest) fs::remove(file.path(), none);
}
