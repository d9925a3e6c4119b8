/*
 * Turns the "newsFeeds" list of a JSON document into items sorted by position, and keeps their
 * pictures and marks on the device. Each item's pictures lie under its id and language, and a
 * single path function serves downloading, checking and loading, so these agree on where a file
 * is. The marks for new and hidden items are stored in QxPlayerPref under the item's name. The
 * constructor reads the hidden mark itself, while the new mark holds the server's word until
 * ManageIsNewFlag is called.
 */
#include "plugins/online/NewsFeed.h"

#include "picture/picture.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/core/Util.h"
#include "plugins/online/Background.h"
#include "plugins/online/GameBalancingPlugin.h"
#include "plugins/online/IgnoringCase.h"
#include "plugins/online/QxImageUtil.h"

#include <map>

namespace QxPlugins {

namespace {

// Numbers come as numbers or as texts.
template<class Number> Number numberIn(const Value& data, const std::string& key) {
    // A missing key gives -1, like the defaults of the fields, but a text that is no number gives
    // 0. So "7" is 7, "abc" is 0 and nothing is -1.
    const std::string text = Util::GetStringFromJson(data, key, "-1");
    return Number(parseNumber<std::conditional_t<std::is_integral_v<Number>, std::int32_t, double>>(text).value_or(0));
}

// Spaces around the word and its letter case don't matter, so " Yes" counts. Anything else, or no
// key, is a no.
bool isYes(const Value& data, const std::string& key) {
    return IgnoringCase::same(trimmed(Util::GetStringFromJson(data, key, "")), "yes");
}

// It becomes the name of a folder.
bool isPlain(const std::string& language) {
    // "pt-BR" passes; dots and slashes don't, so a text such as "../x" can't lead the path to
    // another folder.
    return std::all_of(language.begin(), language.end(),
                       [](unsigned char c) { return (c < 128 && std::isalnum(c)) || c == '-' || c == '_'; });
}

// An item called "sale" has the keys "sale_isNew" and "sale_canShow". Items of the same name share
// their marks, and a renamed item starts afresh.
std::string newKey(const NewsFeed& item) { return item.name + "_isNew"; }
std::string showKey(const NewsFeed& item) { return item.name + "_canShow"; }
std::string yesNo(bool value) { return value ? "yes" : "no"; }

}   // namespace

NewsFeed::NewsFeed(const Value& data)
    : id(numberIn<int>(data, "feedId")),
      position(numberIn<int>(data, "position")),
      version(numberIn<float>(data, "feedVersion")),
      name(Util::GetStringFromJson(data, "feedName", "")),
      urlThumbnail(Util::GetStringFromJson(data, "urlThumbnail", "")),
      urlBanner(Util::GetStringFromJson(data, "urlBanner", "")),
      urlPreview(Util::GetStringFromJson(data, "urlPreview", "")),
      callOfAction(Util::GetStringFromJson(data, "callOfAction", "")),
      language(Util::GetStringFromJson(data, "language", "en")),
      isNewsFeedNew(isYes(data, "isNew")),
      isExternalUrl(isYes(data, "isExternalURL")),
      serverNewsFeedData(data) {
    if (!isPlain(language)) language = "en";
    // The key is built from the name, which must be set by now. Without a stored mark the item is
    // shown.
    canShow = QxPlayerPref::GetString(showKey(*this), "yes") == "yes";
}

// An empty array gives an empty list. None is returned when the key is missing or holds something
// other than a list.
std::optional<NewsFeed::List> NewsFeed::ParseNewsFeedsFromJSON(const Value& document) {
    const Value* data = document.find("newsFeeds");
    const Value::List* elements = data ? data->as<Value::List>() : nullptr;
    if (!elements) {
        GameBalancingPlugin::Log("ParseNewsFeedsFromJSON->>No News Feed Present In Json Data");
        return {};
    }
    // The map does the sorting, as its keys are the positions.
    std::map<int, std::shared_ptr<NewsFeed>> byPosition;
    for (const Value& element : *elements) {
        const auto item = std::make_shared<NewsFeed>(element);
        // emplace refuses a position that is taken, and then the whole list is given up. Two items
        // without a position clash too, since both have -1.
        if (byPosition.emplace(item->position, item).second) continue;
        GameBalancingPlugin::Log("ParseNewsFeedsFromJSON->>Exception: two items have the position {0}", item->position);
        return {};
    }
    List list;
    for (const auto& [position, item] : byPosition) list.push_back(item);
    return list;
}

std::string NewsFeed::imagesFolder() { return QxPluginHost::GetQxPluginsDataFolderPath() + "//News_Feeds_Images/"; }
std::string NewsFeed::newsFeedLocalDataFolder() const {
    return imagesFolder() + std::to_string(id) + "/" + language + "/";
}

// The file is named after the kind, and only the ending comes from the url. "a.png" gives
// "banner.png", while "a.png?v=2" ends in "png?v=2", which isn't known, and gives "banner.jpg".
// Without any dot, rfind's npos plus 1 is 0, so the whole url is taken as the ending and jpg is
// used again.
std::string NewsFeed::pathOf(const char* kind, const std::string& url) const {
    const std::string ending = url.substr(url.rfind('.') + 1);
    const bool isKnown = ending == "jpg" || ending == "jpeg" || ending == "png";
    return newsFeedLocalDataFolder() + kind + "." + (isKnown ? ending : "jpg");
}
bool NewsFeed::IsBannerImageDownloaded() const { return Util::IsFileExist(pathOf("banner", urlBanner)); }
bool NewsFeed::IsThumbnailImageDownloaded() const { return Util::IsFileExist(pathOf("thumbnail", urlThumbnail)); }
bool NewsFeed::IsPreviewImageDownloaded() const { return Util::IsFileExist(pathOf("preview", urlPreview)); }
// The getters go by the file, not by the textures in memory, so they work without
// shouldLoadInMemory.
picture::Image NewsFeed::GetBannerImage() const { return QxImageUtil::load(pathOf("banner", urlBanner)); }
picture::Image NewsFeed::GetThumbnailImage() const { return QxImageUtil::load(pathOf("thumbnail", urlThumbnail)); }
picture::Image NewsFeed::GetPreviewImage() const { return QxImageUtil::load(pathOf("preview", urlPreview)); }

// The shared pointer keeps the item alive while the task waits, because the table below refers to
// the item's own urls and textures.
Task NewsFeed::DownloadImages(std::shared_ptr<NewsFeed> item, bool shouldLoadInMemory) {
    const struct {
        const char* kind;
        const std::string& url;
        Picture& texture;
    } pictures[] = {{"banner", item->urlBanner, item->textureBanner},
                    {"thumbnail", item->urlThumbnail, item->textureThumbnail},
                    {"preview", item->urlPreview, item->texturePreview}};
    for (const auto& [kind, url, texture] : pictures) {
        QxImageUtil::Download download{url, item->pathOf(kind, url)};
        // The outcome isn't checked here. If the file is still missing, the loading below leaves
        // the image empty.
        if (!Util::IsFileExist(download.path)) co_await QxImageUtil::fetch(download);
        if (!shouldLoadInMemory || texture) continue;
        picture::Image image;
        Task loading = QxImageUtil::load(download.path, image);
        co_await std::move(loading);
        // An image without pixels isn't kept, so the texture stays null and a later call tries
        // again.
        if (!image.rgba.empty()) texture = std::make_shared<picture::Image>(std::move(image));
    }
}

void NewsFeed::SetIsNewFlag(bool value) { QxPlayerPref::SetString(newKey(*this), yesNo(isNewsFeedNew = value)); }

// A stored mark wins over the server's. An item the player has seen stays "no" though the server
// still calls it new, and a stored "yes" lasts until it is changed or deleted. Only an item that
// is new and has no mark yet gets one.
void NewsFeed::ManageIsNewFlag() {
    if (isNewsFeedNew && !QxPlayerPref::HasKey(newKey(*this)))
        QxPlayerPref::SetString(newKey(*this), "yes");
    else
        isNewsFeedNew = QxPlayerPref::GetString(newKey(*this), "no") == "yes";
}

// Leaves isNewsFeedNew as it is; if that is true, the next ManageIsNewFlag takes the item for a
// first sight again.
void NewsFeed::DeleteStoredIsNewFlagValue() const { QxPlayerPref::DeleteKey(newKey(*this)); }
void NewsFeed::SetCanShowFlag(bool value) {
    QxPlayerPref::SetString(showKey(*this), yesNo(canShow = value));
    // Hiding lets go of the textures only; the files stay, so the pictures can be loaded again.
    if (!value) DestroyImages();
}
void NewsFeed::Reset_CanShowFlag() {
    // A missing key reads as "yes" in the constructor, so deleting it is the same as showing the
    // item.
    if (QxPlayerPref::HasKey(showKey(*this))) QxPlayerPref::DeleteKey(showKey(*this));
    canShow = true;
}

}   // namespace QxPlugins
