#include "ads/QxMoreGameManger.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "base/SavedMoment.h"
#include "base/SyncManager.h"
#include "core/world.h"
#include "phone/Phone.h"
#include "plugins/core/PluginsManager.h"
#include "plugins/core/QxJsonHelper.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/online/QxImageUtil.h"
#include "plugins/online/Timer.h"
#include "ui/GUIManager.h"

#include <algorithm>
#include <filesystem>

namespace QxMoreGames {

COMPONENT(QxMoreGameManger);

namespace {

struct QxMoreGameConfig {
    FIELD(int, m_ThumbnailLogic);               // 0: any of them, 1: one after the other
    FIELD(int, m_MoreGameOnLaunchSessionCnt);   // 0: never by itself
};

QxMoreGameConfig config() { return SyncManager::ReadDataFromPlugin<QxMoreGameConfig>("MoreGames/MoreGameConfig.txt"); }

Saved<int> nextIndex{"QX_MG_INDEX"};
Saved<int> launches{"QX_MG_LAUCH_CNT"};
Saved<std::string> claimed{"MOREGAMES_REWARDCLAIMED_TIME", "-1"};

bool isPage(const std::string& address) { return address.starts_with("https://") || address.starts_with("http://"); }

// The file of one that came with the game itself; empty when it has none of that name.
std::string packaged(const std::string& folder, const std::string& name) {
    std::string bytes;
    const std::string file = std::filesystem::path(name).filename();
    World::current().readFile("assets/pictures/MoreGames/" + folder + "/" + file + ".png", bytes);
    return bytes;
}

picture::Image pictureIn(const std::string& bytes) {
    return picture::Image::read({reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size()});
}

}   // namespace

picture::Image StructGameInfo::GetIconImage() const {
    if (m_NewMoreGames) return QxImageUtil::GetImageFromUrl(m_IconImageName);
    return isIconNamed() ? pictureIn(packaged("icon_images", m_IconImageName)) : feed.GetPreviewImage();
}

picture::Image StructGameInfo::GetBannerImage() const {
    return isBannerNamed() ? pictureIn(packaged("banner_images", m_BannerImageName)) : feed.GetBannerImage();
}

bool StructGameInfo::hasPictures() const {
    if (m_NewMoreGames) {
        if (m_IconImageName.empty() || QxImageUtil::IsImageDownloaded(m_IconImageName)) return true;
        QxImageUtil::DownloadImagesFromUrl({m_IconImageName}, [](int) {});
        return false;
    }
    const bool hasIcon =
        isIconNamed() ? !packaged("icon_images", m_IconImageName).empty() : feed.IsPreviewImageDownloaded();
    const bool hasBanner =
        isBannerNamed() ? !packaged("banner_images", m_BannerImageName).empty() : feed.IsBannerImageDownloaded();
    const bool all = hasIcon && hasBanner;
    if (!all) feed.DownloadImages();
    return all;
}

// "pigeons.app://" opens an installed game, "http:..." none; the phone knows which there are.
bool StructGameInfo::isInstalled() const {
    const std::string package = m_AndroidDeeplink.size() > 5 ? m_AndroidDeeplink.substr(5) : "";
    const std::string all = " " + Phone::current().facts.getText("installed games") + " ";
    return !package.empty() && all.find(" " + package + " ") != all.npos;
}

void StructGameInfo::open() const {
    if (isInstalled())
        app().onOpenAddress(m_AndroidDeeplink);
    else if (isPage(m_GooglePlayStoreLink))
        app().onOpenAddress(m_GooglePlayStoreLink);
}

void QxMoreGameManger::onStart() {
    if (!QxPluginHost::hostComponent) return;   // no services, no news
    QxPlugins::NewsFeedPlugin::NewsFeedManager::GetUpdatedNewsFeedList(
        [self = Ref<QxMoreGameManger>(this)](const auto& feeds) {
            if (self) self->ReadNewsFeeds(feeds);
        });
}

void QxMoreGameManger::ReadNewsFeeds(const QxPlugins::NewsFeedPlugin::NewsFeedManager::NewsFeeds& feeds) {
    GameInfoList.clear(), GameInfoList_new.clear();
    for (const NewsFeed& feed : feeds) {
        if (!feed.feedName.starts_with("MR_")) continue;
        const bool isList = feed.feedName.starts_with("MR_NEW_");
        std::vector<StructGameInfo> games;
        if (isList)
            games =
                QxJsonHelper::Deserialize<std::vector<StructGameInfo>>(PluginsManager::GetFileData(feed.callOfAction))
                    .value_or(games);
        else if (const auto game = QxJsonHelper::Deserialize<StructGameInfo>(feed.callOfAction))
            games = {*game};
        for (StructGameInfo& game : games) {
            if (game.m_GameName.empty() && game.m_GooglePlayStoreLink.empty()) continue;   // says nothing
            if (game.m_NewMoreGames && !isList) continue;                                  // is for the other screen
            game.feed = feed;
            (isList ? GameInfoList_new : GameInfoList).push_back(game);
        }
    }
    std::stable_partition(GameInfoList_new.begin(), GameInfoList_new.end(),
                          [](const auto& game) { return !game.isInstalled(); });
}

bool QxMoreGameManger::bIsMoreGameInitilized() const {
    bool ready = !GameInfoList.empty() || !GameInfoList_new.empty();
    for (const StructGameInfo& game : GameInfoList) ready &= game.hasPictures();
    for (const StructGameInfo& game : GameInfoList_new) ready &= !game.m_NewMoreGames || game.hasPictures();
    return ready;
}

// --- Coins for a look at them ---

std::int64_t QxMoreGameManger::secondsToReward() const {
    const auto last = parseNumber<std::int64_t>(claimed.get());
    if (!last || *last < 0 || GameInfoList_new.empty()) return 0;
    const std::int64_t wait = std::max(GameInfoList_new.front().m_RewardInterval, 0) * 3600ll;
    return leftOf(wait, *last + wait, QxTimer::Instance().CurrentTimeInSeconds());
}

bool QxMoreGameManger::CanGiveReward() const { return !GameInfoList_new.empty() && secondsToReward() == 0; }

void QxMoreGameManger::GiveReward() {
    if (!CanGiveReward()) return;
    const int coins = std::max(GameInfoList_new.front().m_RewardValue, 0);
    claimed = std::to_string(QxTimer::Instance().CurrentTimeInSeconds());
    DataManager::instance->adjustTotalCoins(coins, "MoreGamesNew");
    DataManager::instance->Save();
    Globals::Toast("Toast_Coins", std::to_string(coins));
}

// --- The menu's picture ---

picture::Image QxMoreGameManger::GetMoreGamePreviewImage() {
    if (GameInfoList.empty()) return {};
    const int count = int(GameInfoList.size()), next = nextIndex;
    CurrentSelMoreGameIndex = config().m_ThumbnailLogic == 0 ? randomInt(0, count)
                              : next >= 0 && next < count    ? next
                                                             : 0;
    return GameInfoList[std::size_t(CurrentSelMoreGameIndex)].GetIconImage();
}

void QxMoreGameManger::SetMoreGameShown(int index) {
    if (config().m_ThumbnailLogic != 0) nextIndex = index + 1;
}

// --- Screens ---

void QxMoreGameManger::ShowMoreGamesOnLaunch() {
    if (std::exchange(launched, true)) return;
    const int every = config().m_MoreGameOnLaunchSessionCnt;
    ++launches;
    if (every <= 0 || launches < every) return;
    launches = 0;
    ShowMoreGames();
}

void QxMoreGameManger::ShowMoreGames() {
    GUIManager::instance->open(carousel);
    SetMoreGameShown(CurrentSelMoreGameIndex);
}

void QxMoreGameManger::ShowMoreGamesNew() { GUIManager::instance->open(list); }

}   // namespace QxMoreGames
