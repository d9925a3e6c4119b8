// A news item that came with the game variables.
#pragma once

#include "plugins/core/Value.h"

#include "engine.h"

#include <memory>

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

    explicit NewsFeed(const Value& data);

    // In the order of their positions. None when there are none at all, or two have the same place.
    static std::optional<List> ParseNewsFeedsFromJSON(const Value& document);

    static std::string imagesFolder();   // of all items
    std::string newsFeedLocalDataFolder() const;

    // What the player has seen, and what the game hides. An item's name stands for it.
    void SetIsNewFlag(bool value);
    void ManageIsNewFlag();   // remembers the first sight of a new item
    void DeleteStoredIsNewFlagValue() const;
    void SetCanShowFlag(bool value);
    void Reset_CanShowFlag();
};

}   // namespace QxPlugins
