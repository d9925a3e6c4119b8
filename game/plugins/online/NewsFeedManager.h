// News from a server of their own, each with up to three pictures. They are kept, so a server only sends what is new.
#pragma once

#include "engine.h"

#include <functional>
#include <optional>

namespace picture {
struct Image;
}

namespace QxPlugins::NewsFeedPlugin {

struct NewsFeed {
    FIELD(int, feedId);
    FIELD(int, position);
    FIELD(std::string, feedVersion);
    FIELD(std::string, feedName);   // "MR_...": one of the maker's other games
    FIELD(std::string, urlThumbnail);
    FIELD(std::string, urlBanner);
    FIELD(std::string, urlPreview);
    FIELD(std::string, callOfAction);   // for whoever shows it
    FIELD(std::string, language);
    FIELD(bool, isExternalURL);
    FIELD(bool, isNew);
    FIELD(bool, isConditional);   // its pictures are fetched only when somebody asks for them
    FIELD(bool, isDeleted);
    FIELD(bool, isChangedOnServer);
    FIELD(bool, canShow) = true;

    static std::string GetFilePath(const std::string& url);   // of a picture; empty for an empty address
    void DownloadImages() const;                              // those that are missing
    void DeleteImages() const;
    bool IsBannerImageDownloaded() const;
    bool IsThumbnailImageDownloaded() const;
    bool IsPreviewImageDownloaded() const;
    picture::Image GetBannerImage() const;   // empty when it isn't there
    picture::Image GetThumbnailImage() const;
    picture::Image GetPreviewImage() const;

    void SetCanShowFlag(bool value);   // also in the kept list
    void SetIsNewFlag(bool value);
};

struct ServerResponse {
    FIELD(bool, isError);
    FIELD(int, errorCode);
    FIELD(std::string, status);
    FIELD(std::string, errorMsg);
    FIELD(std::vector<NewsFeed>, newsFeeds);
    FIELD(std::vector<int>, deletedNewsFeed);   // their ids
};

struct NewsFeedManager {
    using NewsFeeds = std::vector<NewsFeed>;
    using OnNewsFeedUpdateProcessComplete = std::function<void(const NewsFeeds& visible)>;

    static void Initialize();   // brings the news up to date, and forgets pictures that nobody has seen for long
    static void GetUpdatedNewsFeedList(OnNewsFeedUpdateProcessComplete callback);   // always called back
    static void SaveNewsFeedDataToLocalStorage();
    static std::string GetNewsFeedFolderPath();

    // What the device keeps after a reply: the server's news, then its own others, by position.
    static NewsFeeds Merged(NewsFeeds kept, const ServerResponse& reply);

    STATIC(std::optional<NewsFeeds>, finalList);   // none before the first reply
};

}   // namespace QxPlugins::NewsFeedPlugin
