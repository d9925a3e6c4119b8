// The maker's other games, as his news tell of them. Without such news, nobody sees anything of this.
#pragma once

#include "plugins/online/NewsFeedManager.h"

#include "picture/picture.h"

#include "engine.h"

using namespace engine;

namespace QxMoreGames {

using NewsFeed = QxPlugins::NewsFeedPlugin::NewsFeed;

// One of them, as a server writes it. What it leaves out has the game's usual colours.
struct StructGameInfo {
    static constexpr Color unset{0, 0, 0, 0};

    FIELD(std::string, m_GameName);
    FIELD(bool, m_bOverrideIconImage);     // the news bring the picture; else it is named, and in the game already
    FIELD(std::string, m_IconImageName);   // in the list: the address of its picture
    FIELD(bool, m_bOverrideBannerImage);
    FIELD(std::string, m_BannerImageName);
    FIELD(bool, m_bShowAd);                      // the carousel says that this is an advertisement
    FIELD(std::string, m_GooglePlayStoreLink);   // a page
    FIELD(std::string, m_AndroidDeeplink);       // opens the game itself, where it is installed
    FIELD(std::string, m_DownloadBtnTxt);
    FIELD(Color, m_DownloadBtnColor) = unset;
    FIELD(Color, m_DownloadBtnTxtColor) = unset;
    FIELD(Color, m_ArrowColor) = unset;
    FIELD(Color, m_DotSelectedColor) = unset;
    FIELD(Color, m_DotUnSelectedColor) = unset;
    FIELD(Color, m_CloseBtnColor) = unset;
    FIELD(bool, m_NewMoreGames);   // may be seen in the list, and not in the carousel
    FIELD(int, m_RewardValue);     // coins, every so many hours; the list's first one counts
    FIELD(int, m_RewardInterval);
    NewsFeed feed;   // that brought it

    picture::Image GetIconImage() const;
    picture::Image GetBannerImage() const;
    bool hasPictures() const;   // what is missing is fetched
    bool isInstalled() const;
    void open() const;   // the game, else its page

private:
    bool isIconNamed() const { return !m_bOverrideIconImage && !m_IconImageName.empty(); }
    bool isBannerNamed() const { return !m_bOverrideBannerImage && !m_BannerImageName.empty(); }
};

class QxMoreGameManger : public Component {
public:
    STATIC(Ref<QxMoreGameManger>, instance);

    FIELD(Ref<Object>, carousel);
    FIELD(Ref<Object>, list);

    std::vector<StructGameInfo> GameInfoList, GameInfoList_new;   // of the carousel, and of the list

    void onCreate() override { instance = this; }
    void onStart() override;

    bool bIsMoreGameInitilized() const;   // all pictures are there; what is missing is fetched
    bool CanGiveReward() const;
    std::int64_t secondsToReward() const;
    void GiveReward();

    int CurrentSelMoreGameIndex = 0;   // whose picture the menu shows, and where the carousel opens
    picture::Image GetMoreGamePreviewImage();
    void SetMoreGameShown(int index);   // the next one is to be shown

    void ShowMoreGamesOnLaunch();   // by itself, every so many starts
    void ShowMoreGames();
    void ShowMoreGamesNew();

    void ReadNewsFeeds(const QxPlugins::NewsFeedPlugin::NewsFeedManager::NewsFeeds& feeds);

private:
    bool launched = false;
};

}   // namespace QxMoreGames
