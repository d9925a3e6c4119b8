// However busy the network is: no frame waits for it, and neither does the end of the game.
#include "plugins/core/ProjectManager.h"
#include "plugins/online/Inbox.h"
#include "plugins/online/NewsFeedManager.h"
#include "plugins/online/PricingPlugin.h"
#include "plugins/online/QxCountryUtil.h"
#include "plugins/online/QxCurrencyUtil.h"
#include "plugins/online/QxImageUtil.h"
#include "plugins/online/QxInternet.h"
#include "plugins/online/QxQRCodeManager.h"
#include "plugins/online/QxTickerSystem.h"
#include "plugins/online/ReedemReward.h"
#include "tests/OnlineGame.h"

#include <atomic>

#include <dlfcn.h>
#include <netdb.h>

using namespace QxPlugins;

static std::atomic<bool> timeHangs = false, webHangs = false;

// The system's look-up of names, which for some hangs.
extern "C" int getaddrinfo(const char* name, const char* service, const addrinfo* wish, addrinfo** found) {
    if (const std::string_view asked = name ? name : ""; asked.ends_with(".hanging.test")) {
        (asked == "time.hanging.test" ? timeHangs : webHangs) = true;
        std::this_thread::sleep_for(std::chrono::minutes(2));
    }
    static const auto real = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    return real(name, service, wish, found);
}

namespace {

// All at once; calls back for each that is done.
int askEverybody(OnlineGame& game, const std::string& fault, const std::function<void()>& done) {
    game.deploy("rewardServer", Server::url("", fault));
    ProjectManager& project = ProjectManager::GetInstance();
    project.pricingToolUrl = Server::url("/oldprices/", fault);
    project.currencyUrl = Server::url("/currencies", fault);
    project.countryUrl = Server::url("/country", fault);
    project.newsFeedPluginUrl = Server::url("/news", fault);
    project.inboxSystemUrl = Server::url("/inbox", fault);
    project.qrCodeUrlDomain = Server::url("/codes/", fault);
    project.tickerSystemUrl = Server::url("/ticker/", fault);

    QxTickerSystem::PostUserDataToServer("hello");
    PricingPlugin::RefreshPricingItems(done, 20);
    Utilities::QxCurrencyUtil::Initialize(done);
    QxCountryUtil::GetCountryName_Callback([done](const auto&) { done(); });
    NewsFeedPlugin::NewsFeedManager::GetUpdatedNewsFeedList([done](const auto&) { done(); });
    InboxSystem::Inbox::RefreshServerInboxData([done](const auto&) { done(); }, true, "English", 0);
    Utilities::QxQRCodeManager::CheckCodeWithServer("A", "", [done](const auto&) { done(); });
    Utilities::QxQRCodeManager::SendAckToServer("A", "", [done](bool) { done(); });
    ReedemRewardAPI::ReedemReward::Reedem("A", [done](const auto&) { done(); });
    QxImageUtil::DownloadImagesFromUrl({Server::url("/files/large?megabytes=50", fault)}, [done](int) { done(); });
    return 9;
}

double millisecondsToQuit(std::unique_ptr<OnlineGame>& game) {
    const double start = workMs(CLOCK_MONOTONIC);
    game = nullptr;
    return workMs(CLOCK_MONOTONIC) - start;
}

TEST(Network, NeitherHoldsUpAFrameNorTheEndOfTheGame) {
    std::filesystem::remove_all(OnlineGame::folder);
    for (const std::string fault : {"", "silent"}) {
        auto game = std::make_unique<OnlineGame>();
        int done = 0;
        const int asked = askEverybody(*game, fault, [&] { ++done; });
        game->play([&, frames = 0]() mutable { return fault.empty() ? done == asked : ++frames == 20; });
        EXPECT_LT(game->longestFrame, frameThatWorksForOthers) << fault;
        EXPECT_LT(millisecondsToQuit(game), endThatWaitsForServers) << fault;
    }
}

TEST(Network, AHangingLookUpEndsWithTheGame) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");   // a program of its own, to its very end
    const double start = workMs(CLOCK_MONOTONIC);
    EXPECT_EXIT(
        {
            auto game = std::make_unique<OnlineGame>();
            game->deploy("timeServers", "time.hanging.test");
            QxInternet::Instance().InitializeInternetMonitoring();
            ProjectManager::GetInstance().countryUrl = "http://web.hanging.test/";
            QxCountryUtil::Instance().Initialize();
            game->play([] { return timeHangs && webHangs; });
            std::exit(millisecondsToQuit(game) < endThatWaitsForServers ? 0 : 1);
        },
        testing::ExitedWithCode(0), "");
    EXPECT_LT(workMs(CLOCK_MONOTONIC) - start, 60'000);
}

}   // namespace
