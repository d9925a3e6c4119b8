// Whether the maker offers a newer game, to whom, and whether one may go on without it.
#pragma once

#include "engine.h"
#include "picture/picture.h"
#include "plugins/core/Value.h"

#include <functional>
#include <map>

namespace QxPlugins {

using TextTable = std::map<std::string, std::vector<std::string>>;   // rows by their first cell

class GameUpdateConfigData {
public:
    using Texts = std::vector<std::string>;
    using Names = std::map<std::string, std::string>;

    FIELD(std::string, CurrentBuildVersion);   // this game's own, unless the record says otherwise
    FIELD(std::string, NewVersion);
    FIELD(std::string, AppStoreUrlAndroid);
    FIELD(std::string, AppStoreUrlIOS);
    FIELD(std::string, AppStoreUrlAmazon);
    FIELD(std::string, LocalizationFileUrl);
    FIELD(Names, Images);
    FIELD(bool, IsForceUpdate);
    FIELD(bool, IsSDKEnable);
    FIELD(Texts, EligibleCountry);   // none: everywhere
    FIELD(Texts, ExcludedVersions);
    bool IsVersionChanged = false;
    TextTable localizationDataDict;

    static GameUpdateConfigData ParseGameUpdateConfigData(const std::string& fileData);
    bool CheckForVersionChanged() const;
    std::string storePage() const;   // of this phone's store
    std::string GetLocalizedValueForKey(const std::string& key, const std::string& defaultValue) const;
    picture::Image GetImage(const std::string& imageName) const;   // empty when it isn't kept
    picture::Image GetImage() const;                               // the first one
};

struct QxGameUpdateManager {
    STATIC(std::optional<GameUpdateConfigData>, configData);

    static const GameUpdateConfigData& CheckForGameUpdate();
    static void SetSkipUpdateState(bool value);   // this version is not offered again
    static std::string GetSkipUpdateState();
    static void OpenAppStore();

    // As the record packed with the game says, after its texts and pictures have come. Nothing in the game asks yet.
    using OnChecked = std::function<void(const GameUpdateConfigData&)>;
    static void CheckForGameUpdate(OnChecked callback);
};

TextTable readCsv(const std::string& text);   // with quoted cells

}   // namespace QxPlugins
