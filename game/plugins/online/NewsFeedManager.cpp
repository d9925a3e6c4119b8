/*
 * Keeps a list of news in step with a server and stores it as a JSON file beside the pictures. A
 * refresh reads the stored list, tells the server which versions it holds, merges the reply into
 * it, writes the result and puts it in finalList. Then it starts downloading missing pictures and
 * hands the visible items to the callback. Each picture's file is named by the MD5 of its url, so
 * that url is all that is needed to find it. Marks set on an item are copied into finalList by id
 * and saved.
 */
#include "plugins/online/NewsFeedManager.h"

#include "picture/picture.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/ProjectManager.h"
#include "plugins/core/QxJsonHelper.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/core/Util.h"
#include "plugins/online/Answer.h"
#include "plugins/online/QxImageUtil.h"

#include <algorithm>
#include <set>

namespace QxPlugins::NewsFeedPlugin {

namespace {

std::string localFile() { return NewsFeedManager::GetNewsFeedFolderPath() + "LocalNewsFeedData.txt"; }

// An empty text skips the parsing and gives an empty list, so the question then names no versions
// and the device counts as having nothing.
NewsFeedManager::NewsFeeds readFeeds(const std::string& path) {
    NewsFeedManager::NewsFeeds feeds;
    const std::string text = Util::ReadFile(path);
    if (!text.empty()) fromJson(text, feeds, path);
    return feeds;
}

// The server sends what the device hasn't, or has in another version.
Value::Record question(const NewsFeedManager::NewsFeeds& kept) {
    Value::Record versions;
    // The ids become the keys of a record, so they have to be texts: feed 12 in version "3" is
    // sent as "12": "3".
    for (const NewsFeed& feed : kept) versions.push_back({std::to_string(feed.feedId), feed.feedVersion});
    return {{"gameId", ProjectManager::GameId()},
            {"deviceId", DeviceInfoManager::GetDeviceUniqueIdentifier()},
            {"language", DeviceInfoManager::GetLanguage()},
            {"newsFeedsOnDevice", versions},
            {"newsfeedIds", {}}};   // asks for no particular ones
}

Task refresh(NewsFeedManager::OnNewsFeedUpdateProcessComplete callback) {
    // The path is worked out once and copied into both jobs, so the list is written back to the
    // very file it was read from.
    const std::string path = localFile();
    Background reading([path] { return readFeeds(path); });
    const NewsFeedManager::NewsFeeds kept = co_await reading;

    Answer answer("NewsFeedServerResponse", post(ProjectManager::GetInstance().newsFeedPluginUrl, question(kept)),
                  {.base64 = true, .aes = true, .zlib = true},
                  [kept, path](const std::string& text) -> std::optional<NewsFeedManager::NewsFeeds> {
                      // The lambda has its own copies of the kept news and the path, so it needs
                      // nothing from finalList. A reply that can't be read gives none, and then
                      // the file stays as it was.
                      const auto reply = QxJsonHelper::Deserialize<ServerResponse>(text, "news");
                      if (!reply) return {};
                      const auto feeds = NewsFeedManager::Merged(kept, *reply);
                      Util::WriteFile(path, toJson(feeds));
                      return feeds;
                  });
    // Without a usable answer finalList is left alone, and an earlier list remains in use.
    if (const auto feeds = co_await answer) {
        NewsFeedManager::finalList = feeds;
        for (const NewsFeed& feed : *feeds)
            if (!feed.isConditional) feed.DownloadImages();
    }
    if (!callback) co_return;
    // Works on a copy: hidden items are dropped from what the callback sees but stay in finalList.
    // If no reply has come yet, the callback gets an empty list.
    auto visible = NewsFeedManager::finalList.value_or(NewsFeedManager::NewsFeeds());
    std::erase_if(visible, [](const NewsFeed& feed) { return !feed.canShow; });
    callback(visible);
}

// The url is taken by value, since the task goes on after the loop that started it has let go of
// its strings.
Task download(std::string url) {
    QxImageUtil::Download picture{url, NewsFeed::GetFilePath(url)};
    co_await QxImageUtil::fetch(picture);
}

// Sets a mark of the feed that is kept under the same id.
void keepMark(int feedId, bool NewsFeed::*mark, bool value) {
    // Before the first reply there is no list to mark. Then only the caller's own item changes,
    // and nothing is saved.
    if (!NewsFeedManager::finalList) return;
    for (NewsFeed& feed : *NewsFeedManager::finalList)
        if (feed.feedId == feedId) feed.*mark = value;
    NewsFeedManager::SaveNewsFeedDataToLocalStorage();
}

}   // namespace

// The same url leads to the same file for all feeds, and a changed url to another one, so a
// replaced picture counts as missing and is fetched.
std::string NewsFeed::GetFilePath(const std::string& url) {
    return url.empty() ? "" : NewsFeedManager::GetNewsFeedFolderPath() + Util::GenerateMD5FromString(url);
}

void NewsFeed::DownloadImages() const {
    // Each missing picture gets a task of its own and the method returns without waiting. The
    // checks for downloaded images turn true once the file is there.
    for (const std::string& url : {urlBanner, urlPreview, urlThumbnail})
        if (!url.empty() && !Util::IsFileExist(GetFilePath(url))) QxPluginHost::hostComponent->startTask(download(url));
}

// A feed that uses the same url loses its picture as well, because they share the file.
void NewsFeed::DeleteImages() const {
    for (const std::string& url : {urlBanner, urlPreview, urlThumbnail}) Util::DeleteFile(GetFilePath(url));
}

bool NewsFeed::IsBannerImageDownloaded() const { return Util::IsFileExist(GetFilePath(urlBanner)); }
bool NewsFeed::IsThumbnailImageDownloaded() const { return Util::IsFileExist(GetFilePath(urlThumbnail)); }
bool NewsFeed::IsPreviewImageDownloaded() const { return Util::IsFileExist(GetFilePath(urlPreview)); }
picture::Image NewsFeed::GetBannerImage() const { return QxImageUtil::load(GetFilePath(urlBanner)); }
picture::Image NewsFeed::GetThumbnailImage() const { return QxImageUtil::load(GetFilePath(urlThumbnail)); }
picture::Image NewsFeed::GetPreviewImage() const { return QxImageUtil::load(GetFilePath(urlPreview)); }

// The assignment inside the call changes this item, and keepMark then changes the one in
// finalList. Items handed out are copies, so both are needed.
void NewsFeed::SetCanShowFlag(bool value) { keepMark(feedId, &NewsFeed::canShow, canShow = value); }
void NewsFeed::SetIsNewFlag(bool value) { keepMark(feedId, &NewsFeed::isNew, isNew = value); }

void NewsFeedManager::Initialize() {
    GetUpdatedNewsFeedList(nullptr);
    // Runs on a worker, with the folder's path worked out beforehand on the calling thread.
    // Pictures left unread for 15 days go.
    workers::start([folder = GetNewsFeedFolderPath()] { QxImageUtil::deleteUnread(folder, std::chrono::days(15)); });
}

std::string NewsFeedManager::GetNewsFeedFolderPath() {
    return QxPluginHost::GetQxPluginsDataFolderPath() + "/NewsFeedData/";
}

void NewsFeedManager::GetUpdatedNewsFeedList(OnNewsFeedUpdateProcessComplete callback) {
    QxPluginHost::hostComponent->startTask(refresh(std::move(callback)));
}

// Say 1, 2 and 3 are kept, and the reply brings 2 and 4 and deletes 3. Then 3 is erased, the
// server's 2 and 4 go in first, the kept 2 is skipped as known, and 1 follows; sorting by position
// comes last. Deletions touch the kept news only, so an id that is both deleted and sent stays.
NewsFeedManager::NewsFeeds NewsFeedManager::Merged(NewsFeeds kept, const ServerResponse& reply) {
    std::erase_if(kept, [&](const NewsFeed& feed) {
        return std::ranges::find(reply.deletedNewsFeed, feed.feedId) != reply.deletedNewsFeed.end();
    });
    NewsFeeds merged;
    std::set<int> known;
    // The reply must come first, because the first item with an id wins. The server's item
    // replaces the kept one whole, marks included.
    for (const NewsFeeds& feeds : {reply.newsFeeds, kept})
        for (const NewsFeed& feed : feeds)
            if (known.insert(feed.feedId).second) merged.push_back(feed);
    // A stable sort leaves the server's items ahead of kept ones at the same position.
    std::ranges::stable_sort(merged, {}, &NewsFeed::position);
    return merged;
}

void NewsFeedManager::SaveNewsFeedDataToLocalStorage() {
    // With no list nothing is written, so the news stored by an earlier run aren't replaced by an
    // empty file.
    if (finalList) Util::WriteFile(localFile(), toJson(*finalList));
}

}   // namespace QxPlugins::NewsFeedPlugin
