// Each exchange of prices, news and messages, with a server that does all that a server can do wrong.
#include "plugins/core/ProjectManager.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/online/Inbox.h"
#include "plugins/online/NewsFeedManager.h"
#include "plugins/online/PricingPlugin.h"
#include "plugins/online/PricingTool.h"
#include "plugins/online/QxCurrencyUtil.h"
#include "plugins/online/QxTickerSystem.h"
#include "tests/OnlineGame.h"

using namespace QxPlugins;
using InboxSystem::Inbox, NewsFeedPlugin::NewsFeedManager, Utilities::QxCurrencyUtil;

namespace {

using Done = std::function<void()>;

struct Exchange {
    std::string ProjectManager::*address;
    const char* path;
    void (*ask)(Done done);
    double (*value)();
    double before, after;             // a good reply
    bool isKept;                      // until the next start
    std::string_view immuneTo = {};   // its replies aren't packed that way
};

const Exchange newerPrices{
    &ProjectManager::pricingToolUrl_v2,
    "/prices/",
    [](Done done) { PricingPlugin::RefreshPricingItems(done, 1 + int(Transfer::longestSilence)); },
    [] { return PricingPlugin::GetItem("CHEST_OF_COINS")->GetPrice("Gems"); },
    70,
    60,
    true};
const Exchange olderPrices{
    &ProjectManager::pricingToolUrl, "/oldprices/", newerPrices.ask, newerPrices.value, 70, 50, true, "bomb"};
const Exchange currencies{&ProjectManager::currencyUrl,
                          "/currencies",
                          QxCurrencyUtil::Initialize,
                          [] { return QxCurrencyUtil::GetPriceInUSD(160, "INR"); },
                          0,
                          2,
                          true,
                          "wrongkey"};
const Exchange news{&ProjectManager::newsFeedPluginUrl,
                    "/news",
                    [](Done done) { NewsFeedManager::GetUpdatedNewsFeedList([done](const auto&) { done(); }); },
                    [] { return NewsFeedManager::finalList ? double(NewsFeedManager::finalList->size()) : 0; },
                    0,
                    1,
                    false};
const Exchange inbox{
    &ProjectManager::inboxSystemUrl,
    "/inbox",
    [](Done done) { Inbox::RefreshServerInboxData([done](const auto&) { done(); }, false, "English", 0); },
    [] { return double(Inbox::GetAllRewardList().size()); },
    0,
    1,
    false,
    "bomb"};

// Of the two price tables only one serves in a game.
const std::vector<Exchange> together[] = {{newerPrices}, {olderPrices, currencies, news, inbox}};

void ask(OnlineGame& game, const std::vector<Exchange>& exchanges, const char* fault) {
    int open = 0;
    QxPlayerPref::DeleteKey("QX_CURRENCY_LAST_UPDATED_TIME");   // or they are asked for once a day
    for (const Exchange& exchange : exchanges)
        ProjectManager::GetInstance().*exchange.address = Server::url(exchange.path, fault);
    for (const Exchange& exchange : exchanges)
        if (!*fault || exchange.immuneTo != fault) ++open, exchange.ask([&] { --open; });
    game.play([&] { return open == 0; });
}

TEST(Exchanges, KeepWhatIsGoodUntilABetterReplyComes) {
    std::filesystem::remove_all(OnlineGame::folder);
    for (const auto& exchanges : together) {
        for (const char* fault : {"silent", "reset", "cut", "error", "redirect", "garbage", "wrongkey", "bomb"}) {
            OnlineGame game;
            Transfer::longestSilence = QxPlugins::Pricing::Deprecated::PricingTool::patience = 0.5;
            ask(game, exchanges, fault);
            for (const Exchange& exchange : exchanges)
                EXPECT_EQ(exchange.value(), exchange.before) << exchange.path << " " << fault;
        }
        {
            OnlineGame game;
            ask(game, exchanges, "");
            for (const Exchange& exchange : exchanges) EXPECT_EQ(exchange.value(), exchange.after) << exchange.path;
            ask(game, exchanges, "cut");
            for (const Exchange& exchange : exchanges) EXPECT_EQ(exchange.value(), exchange.after) << exchange.path;
        }
        OnlineGame game;   // the next day, without a server
        for (const Exchange& exchange : exchanges) {
            ProjectManager::GetInstance().*exchange.address = "http://127.0.0.1:1";
            if (!exchange.isKept) continue;
            EXPECT_EQ(exchange.value(), exchange.after) << exchange.path;
        }
    }

    for (const char* reply : {"[1, 2]", "{}", "\"ok\"", "null",   // servers of another edition
                              R"({"status": "ok", "items": 5, "Items": 5, "newsFeeds": 5, "rewardResponseList": 5})"}) {
        for (const char* document : {"prices", "oldversion", "olditems", "currencies", "news", "inbox"})
            Server::set(document, reply);
        for (const auto& exchanges : together) {
            OnlineGame game;
            ask(game, exchanges, "");
            for (const Exchange& exchange : exchanges)
                EXPECT_EQ(exchange.value(), exchange.after) << exchange.path << " " << reply;
        }
    }
}

}   // namespace
