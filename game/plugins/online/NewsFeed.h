// A news item that came with the game variables.
#pragma once

#include "plugins/core/Value.h"

#include "engine.h"

#include <functional>
#include <memory>

namespace picture {
struct Image;
}

namespace QxPlugins {

class NewsFeed {
public:
    using List = std::vector<std::shared_ptr<NewsFeed>>;

    int id = -1, position = -1;
    float version = -1;
    std::string name, urlThumbnail, urlBanner, urlPreview, callOfAction;
    std::string language = "en";
    bool isNewsFeedNew = false, isExternalUrl = false;
    bool canShow = true;
    Value serverNewsFeedData;   // as it came

    using Picture = std::shared_ptr<const picture::Image>;
    Picture textureBanner, textureThumbnail, texturePreview;   // empty until DownloadImages loads them

    explicit NewsFeed(const Value& data);

    // In the order of their positions. None when there are none at all, or two have the same place.
    static std::optional<List> ParseNewsFeedsFromJSON(const Value& document);

    // The pictures of each item lie in a folder of its own. Only what is missing is downloaded.
    static Task DownloadImages(std::shared_ptr<NewsFeed> item, bool shouldLoadInMemory);
    bool IsBannerImageDownloaded() const;
    bool IsThumbnailImageDownloaded() const;
    bool IsPreviewImageDownloaded() const;
    picture::Image GetBannerImage() const;   // empty when it isn't there
    picture::Image GetThumbnailImage() const;
    picture::Image GetPreviewImage() const;
    void DestroyImages() { textureBanner = textureThumbnail = texturePreview = nullptr; }
    static std::string imagesFolder();   // of all items
    std::string newsFeedLocalDataFolder() const;

    // What the player has seen, and what the game hides. An item's name stands for it.
    void SetIsNewFlag(bool value);
    void ManageIsNewFlag();   // remembers the first sight of a new item
    void DeleteStoredIsNewFlagValue() const;
    void SetCanShowFlag(bool value);
    void Reset_CanShowFlag();

private:
    std::string pathOf(const char* kind, const std::string& url) const;
};

}   // namespace QxPlugins
