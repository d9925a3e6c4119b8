// The maker's other games, as his news tell of them. Without such news, nobody sees anything of this.
#pragma once

#include "plugins/online/NewsFeedManager.h"

#include "picture/picture.h"

#include "engine.h"

using namespace engine;

namespace QxMoreGames {

using NewsFeed = QxPlugins::NewsFeedPlugin::NewsFeed;

// One of them, as a server writes it.
struct StructGameInfo {
    FIELD(std::string, m_GameName);
    FIELD(std::string, m_IconImageName);         // of the list: where its picture can be fetched
    FIELD(std::string, m_GooglePlayStoreLink);   // a page
    FIELD(std::string, m_AndroidDeeplink);       // opens the game itself, where it is installed
    FIELD(std::string, m_DownloadBtnTxt);
    FIELD(Color, m_DownloadBtnColor);
    FIELD(Color, m_DownloadBtnTxtColor);
    FIELD(Color, m_ArrowColor);
    FIELD(Color, m_DotSelectedColor);
    FIELD(Color, m_DotUnSelectedColor);
    FIELD(Color, m_CloseBtnColor);
    FIELD(bool, m_NewMoreGames);   // stands in the list, not in the carousel
    FIELD(int, m_RewardValue);     // coins, every so many hours; the list's first one counts
    FIELD(int, m_RewardInterval);
    NewsFeed feed;   // that brought it, with its pictures

    bool isInstalled() const;
    void open() const;   // the game, else its page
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
