// A video pays what its button promises, once, and only when it was watched.
#include "tests/DatedGame.h"

#include "ads/AdMediationManager.h"
#include "ads/AdMonetizationVariables.h"
#include "ads/FreePowerUpPopUp.h"
#include "ads/FreeSkinViaAdManager.h"
#include "ads/PopUpFreeSkinViaAd.h"
#include "ads/PromotionalOfferPopup.h"
#include "ads/PromotionalPopupManager.h"
#include "ads/QxMoreGameManger.h"
#include "ads/VideoRewards.h"
#include "base/SavedMoment.h"
#include "hud/EndGamePanel.h"
#include "phone/Phone.h"
#include "plugins/core/ProjectManager.h"
#include "plugins/core/QxPlayerPref.h"
#include "rewards/FreeCoinsMenuManager.h"
#include "ui/GUIManager.h"
#include "ui/MessagePopUps.h"
#include "ui/VideoOffer.h"

#include <algorithm>

using Ads = AdMonetizationVariables;
using namespace QxPlugins::AdMediation;

namespace {

// What the two networks do when they are asked.
void networksAnswer(const std::string& first, const std::string& second = "none") {
    Phone::current().facts.set("first video network", first);
    Phone::current().facts.set("second video network", second);
}

struct Menu : Ride {
    Menu() {
        app().online = true;
        AdMediationManager::InitializeAdMediation(30);
    }
    std::string balances() const {
        return std::to_string(data->GetTotalCoins()) + " coins, " + std::to_string(data->GetReviveCount()) + " hearts";
    }
};

}   // namespace

TEST(Videos, EachPlacePaysOnceAndOnlyForAWatchedVideo) {
    static constexpr struct {
        const char* placement;
        int coins = 0, hearts = 0;   // that come without the screen that asked
    } places[] = {{Ads::RETRY},
                  {Ads::BOOST},
                  {Ads::FREE_SPIN},
                  {Ads::DAILY_CHALLENGE_REWARD_DOUBLE},
                  {Ads::SAFE_BOX_REWARD_DOUBLE},
                  {Ads::FREE_TOKENS_STORE, 0, 2},
                  {Ads::SPEED_UP_MYSTERYBOX},
                  {Ads::DOUBLE_FREE_SPIN_REWARD},
                  {Ads::DOUBLE_FREE_COINS_REWARD},
                  {Ads::RESULT_SCREEN_REWARD_BANNER, 200},
                  {Ads::POPUP_GEMS, 0, 2},
                  {Ads::POPUP_COINS, 200},
                  {Ads::MISSION_SKIP},
                  {Ads::WELCOME_BACK},
                  {Ads::INSUFFICIENT_HEADSTART},
                  {Ads::FREE_SKIN},
                  {Ads::FREE_CYCLE}};
    Menu game;
    for (const auto& place : places)
        for (const std::string end : {"watched", "closed", "failed"}) {
            SCOPED_TRACE(std::string(place.placement) + ", " + end);
            networksAnswer(end);
            const int coins = game.data->GetTotalCoins(), hearts = game.data->GetReviveCount();
            const int left = VideoRewards::left(place.placement);
            int answers = 0;
            bool paid = false;
            ASSERT_TRUE(offerVideo(place.placement, [&](bool earned) { ++answers, paid = earned; }));
            game.wait(0.1);
            const bool watched = end == "watched", counted = settings().has(std::string(place.placement) + "_count");
            EXPECT_EQ(answers, 1);
            EXPECT_EQ(paid, watched);
            EXPECT_EQ(game.data->GetTotalCoins() - coins, watched ? place.coins : 0);
            EXPECT_EQ(game.data->GetReviveCount() - hearts, watched ? place.hearts : 0);
            EXPECT_EQ(left - VideoRewards::left(place.placement), watched && counted ? 1 : 0);
        }
}

TEST(Videos, TheMenuPaysWhatItShows) {
    Menu game;
    networksAnswer("watched");
    const Reward reward = FreeCoinsMenuManager::instance->CurrentReward();
    const std::string before = game.balances();
    ASSERT_TRUE(offerVideo(Ads::FREE_COINS));
    game.wait(0.1);
    if (reward.type == Reward::Type::CAP)
        EXPECT_EQ(before, game.balances());
    else
        EXPECT_NE(before, game.balances());
}

TEST(Videos, DoubleTheCoinsOfARideOnce) {
    Menu game;
    networksAnswer("watched");
    game.data->levelCoins = 300;
    game.game->gameOver_2(GameOverType::Wall);
    game.wait(0.5);
    const Object& offer = *EndGamePanel::instance->DoubleCoin;
    const int before = game.data->GetTotalCoins();
    EXPECT_TRUE(offer.isActive());
    EndGamePanel::instance->OnButton_DoubleReward();
    game.wait(0.5);
    EXPECT_EQ(game.data->GetTotalCoins(), before + 300);
    EXPECT_FALSE(offer.isActive());
}

TEST(Videos, TheNextNetworkHelpsOutButNotAfterAVideoThatWasClosed) {
    static constexpr struct {
        const char *first, *second;
        bool offered, earned;
    } cases[] = {{"watched", "none", true, true}, {"failed", "watched", true, true}, {"closed", "watched", true, false},
                 {"none", "watched", true, true}, {"failed", "failed", true, false}, {"none", "none", false, false}};
    for (const auto& one : cases) {
        SCOPED_TRACE(std::string(one.first) + ", " + one.second);
        Menu game;
        networksAnswer(one.first, one.second);
        AdMediationManager::IsVideoAdAvailable(Ads::FREE_SPIN);
        AdMediationManager::PreloadVideoAd(Ads::FREE_SPIN);
        AdMediationManager::GetSdkInstance(AdSdk::POKKT)->PreloadVideoAd(Ads::FREE_SPIN);
        game.wait(3);   // until the second has loaded one
        bool earned = false;
        EXPECT_EQ(offerVideo(Ads::FREE_SPIN, [&](bool result) { earned = result; }), one.offered);
        game.wait(0.2);
        EXPECT_EQ(earned, one.earned);
    }
}

TEST(Videos, ANewDayBringsNewOnesAndASetClockNone) {
    Menu game;
    networksAnswer("watched");
    const int all = VideoRewards::left(Ads::FREE_TOKENS_STORE);
    settings().set("Free_Tokens_Store_count", 1);
    ASSERT_TRUE(offerVideo(Ads::FREE_TOKENS_STORE));
    game.wait(0.1);
    EXPECT_FALSE(hasVideo(Ads::FREE_TOKENS_STORE));
    VideoRewards::instance->CapsControl();
    EXPECT_EQ(VideoRewards::left(Ads::FREE_TOKENS_STORE), 0);
    SavedMoment last("LastPlayedStamp");
    last.set(last.get() - 86400000);
    VideoRewards::instance->CapsControl();
    EXPECT_EQ(VideoRewards::left(Ads::FREE_TOKENS_STORE), all);
}

TEST(Videos, TheConfigSaysWhoMaySeeThem) {
    static constexpr struct {
        const char* config;
        float age;
        bool enabled;
    } cases[] = {
        {R"({"enabledAdSdk": ["Pokkt"]})", 30, true},
        {R"({"enabledAdSdk": ["IRONSOURCE"]})", 30, false},
        {R"({"enabledAdSdk": ["POKKT"], "sdkNotAllowedForChildrenList": ["pokkt"]})", 12, false},
        {R"({"enabledAdSdk": ["POKKT"], "sdkNotAllowedForChildrenList": ["pokkt"]})", 13, true},
        {R"({"enabledAdSdk": ["POKKT"], "sdkNotAllowedForChildrenList": ["pokkt"]})", -1, true},
        {R"({"enabledAdSdk": ["POKKT"], "sdkNotAllowedForChildrenList": ["pokkt"], "safeAgeForChildren": 16})", 15,
         false},
        {R"({"enabledAdSdk": ["POKKT"], "disableAdSdkForCountry": {"POKKT": ["IN"]}})", 30, false},
        {R"({"enabledAdSdk": ["POKKT"], "enableAdSdkForCountry": {"POKKT": ["US"]}})", 30, false},
        {R"({"enabledAdSdk": ["POKKT"], "disabledCountryList": ["IN"]})", 30, false},
        {R"({"enabledAdSdk": ["POKKT"], "disabledCountryList": ["IN"], "enabledCountryList": ["IN"]})", 30, true},
        {R"({"enabledAdSdk": ["POKKT"], "enabledCountryList": ["IN"], "shouldDisableAdSdksForAllCountries": true})", 30,
         false},
        {"broken", 30, false},
    };
    World world;
    for (const auto& one : cases) {
        AdMediationConfig::Initialize(one.config);
        EXPECT_EQ(AdMediationManager::IsSDkEnabled(AdSdk::POKKT, one.age), one.enabled) << one.config << one.age;
    }
}

TEST(Videos, AreThereAsSoonAsTheCountryIsKnown) {
    Ride game;
    networksAnswer("watched");
    ProjectManager::GetInstance().countryUrl = "https://country.example";
    AdMediationManager::InitializeAdMediation(30);
    EXPECT_FALSE(hasVideo(Ads::FREE_SPIN));
    QxPlayerPref::SetString("QX_PLUGINS_COUNTRY_CODE", "IN");
    EXPECT_TRUE(hasVideo(Ads::FREE_SPIN));
}

TEST(Videos, AClockThatWasAheadAtTheFirstStartHoldsNoneBack) {
    World world;
    AdMediationConfig::Initialize("{}");
    QxPlayerPref::SetString("Qx_Ad_First_Launch_Date", "99999999999999");
    EXPECT_TRUE(AdMediationConfig::Instance()->tierWiseAdMonetizationConfig.IsMinDaysExpiredToShowAds(
        TierWiseAdMonetizationConfig::Tier::TIER_1, AdType::AD_REWARD_VIDEO));
}

TEST(Videos, ADayHasItsLimitForEachCountry) {
    World world;
    AdMediationConfig::Initialize(
        R"({"placements": [{"name": "Retry", "frequencyPerDay": {"INDIA": 7, "India": 2, "others": 1}}]})");
    const QxAdPlacement& place = *AdMediationConfig::Instance()->GetPlacementInfo("retry");
    EXPECT_FALSE(place.IsAdFrequencyReached("INDIA"));
    place.SetFrequencyValueForDays();
    EXPECT_FALSE(place.IsAdFrequencyReached("INDIA"));
    EXPECT_TRUE(place.IsAdFrequencyReached("PERU"));
    place.SetFrequencyValueForDays();
    EXPECT_TRUE(place.IsAdFrequencyReached("INDIA"));
    QxPlayerPref::SetString("QX_AD_FREQUENCY_COUNT_DATE_Retry", "86400000");   // a day long ago
    EXPECT_FALSE(place.IsAdFrequencyReached("INDIA"));
}

TEST(Trials, ARiderIsLentForADayAndCanBeBoughtMeanwhile) {
    Menu game;
    networksAnswer("watched");
    CharacterManager& riders = *CharacterManager::instance;
    FreeSkinViaAdManager& trials = *FreeSkinViaAdManager::instance;
    GUIManager::instance->guiState = GUIState::MainMenu;
    settings().set("CUR_CHAR", "ARMY");
    game.wait(0.1);
    EXPECT_EQ(riders.CurrentSelChar(), CharacterType::POLICE);   // nobody has lent him
    for (const bool soon : {true, false}) {
        riders.CharacterInfo.CharacterInfoList[1].comingSoon = soon;
        EXPECT_EQ(trials.isOffered(CharacterType::ARMY), !soon);
    }

    const auto lend = [&](CharacterType type) {
        for (int video = 0; video < 2; ++video) trials.AdWatched(type), game.wait(0.1);
        EXPECT_GT(trials.FreeSkinUnlockTimer(type), 86000);
        riders.setCurrentSelChar(type);
        game.wait(0.1);
        EXPECT_EQ(riders.CurrentSelChar(), type);
    };
    const auto end = [&] {   // as if the day was over
        settings().set("FreeSkinData", R"({"1": "{\"AdValue\":2,\"Timer\":24,\"Status\":true,\"EndTime\":1}"})");
        trials.onCreate();
        game.wait(0.1);
    };
    lend(CharacterType::ARMY);
    GUIManager::instance->guiState = GUIState::InGame;
    end();
    EXPECT_EQ(riders.CurrentSelChar(), CharacterType::ARMY);   // not during a ride
    GUIManager::instance->guiState = GUIState::MainMenu;
    game.wait(0.1);
    EXPECT_EQ(riders.CurrentSelChar(), CharacterType::POLICE);

    lend(CharacterType::ARMY);
    game.data->adjustTotalCoins(100000, "");
    EXPECT_TRUE(riders.BuyCharacter(CharacterType::ARMY));
    end();
    EXPECT_EQ(riders.CurrentSelChar(), CharacterType::ARMY);
}

// Their saved games hold him as owned for that time.
TEST(Trials, ThoseOfOlderGamesEndToo) {
    static constexpr struct {
        int hoursLeft;
        CharacterType rides;
    } cases[] = {{-1, CharacterType::POLICE},
                 {1, CharacterType::ARMY},
                 {9000, CharacterType::POLICE}};   // lent by a clock that was wrong
    for (const auto& one : cases) {
        Menu game;
        settings().set("ARMY_UNLOCK", 1), settings().set("CUR_CHAR", "ARMY");
        settings().set("FreeSkinData", R"({"1":"{\"AdValue\":3,\"WatchedAdCount\":0,\"Status\":true,\"EndTime\":)" +
                                           std::to_string(utcMilliseconds() / 1000 + one.hoursLeft * 3600) + R"(}"})");
        GUIManager::instance->guiState = GUIState::MainMenu;
        FreeSkinViaAdManager::instance->onCreate(), FreeSkinViaAdManager::instance->onStart();
        game.wait(0.1);
        EXPECT_EQ(CharacterManager::instance->CurrentSelChar(), one.rides);
        EXPECT_FALSE(CharacterManager::instance->IsCharacterUnlocked(CharacterType::ARMY));
    }
}

TEST(Offers, CountTheSessionsAndHoursOfTheirCampaign) {
    Menu game;
    PromotionalPopupManager& offers = *PromotionalPopupManager::instance;
    PromotionalOffer always, day, owned, dear;
    for (PromotionalOffer* offer : {&always, &day, &owned, &dear})
        offer->active = true, offer->purchaseType = UnlockingMethod::GrindCurrency;
    always.rewardCharacter = day.rewardCharacter = CharacterType::NONE;
    day.duration = 24;
    dear.rewardCharacter = CharacterType::ARMY, dear.purchaseCost = 4500;
    settings().set("ARMY_TOKEN_CNT", 5);   // the garage wants no more
    OfferInfoData campaign;
    campaign.offerId = 7, campaign.OfferInfoList = {always, day, owned, dear};
    offers.PromotionalOfferData = campaign;
    EXPECT_TRUE(offers.CanShowOfferInStore());
    EXPECT_EQ(offers.finalOfferList.size(), 2u);   // Marvek is everybody's
    EXPECT_EQ(offers.session(), 1);
    ++PromotionalPopupManager::LaunchCountSessions;
    EXPECT_EQ(offers.session(), 2);
    const auto offeredAfter = [&](const char* saved) {
        settings().set("SAVED_OFFER_DATA", saved);
        offers.onCreate();
        offers.PromotionalOfferData = campaign;
        EXPECT_TRUE(offers.CanShowOfferInStore());
        return offers.finalOfferList.size();
    };
    EXPECT_EQ(offeredAfter("7,1,1000,"), 1u);          // long ago
    EXPECT_EQ(offeredAfter("7,1,99999999999,"), 2u);   // by a clock that was wrong
    EXPECT_LE(offers.secondsLeft(day), 24 * 3600);
}

// A day's offer, on a machine whose battery is empty at its second start.
TEST(Offers, OutliveAClockThatIsWrongForAWhile) {
    Clock clock;
    DatedGame game(clock);
    PromotionalPopupManager& offers = *PromotionalPopupManager::instance;
    PromotionalOffer forADay;
    forADay.active = true, forADay.duration = 24, forADay.purchaseType = UnlockingMethod::GrindCurrency;
    forADay.rewardCharacter = CharacterType::NONE;
    offers.PromotionalOfferData.offerId = 7, offers.PromotionalOfferData.OfferInfoList = {forADay};
    const std::int64_t today = clock.utc;
    for (const auto& [wall, hoursLeft] : {std::pair(today, 24), {60000, 24}, {today + 3 * hour, 21}}) {
        clock.uptime = {std::to_string(wall), 0}, clock.utc = wall;
        EXPECT_TRUE(offers.CanShowOfferInStore());
        EXPECT_EQ(offers.secondsLeft(forADay), hoursLeft * 3600);
    }
}

// Each badge makes him cheaper in the garage, too.
TEST(Offers, CompareTheirPriceWithARidersFullOneOnly) {
    Menu game;
    PromotionalPopupManager& offers = *PromotionalPopupManager::instance;
    for (const int badges : {0, 1}) {
        settings().set("ARMY_TOKEN_CNT", badges);
        ASSERT_TRUE(offers.CanShowOfferInStore());
        const PromotionalOffer& rider = offers.finalOfferList.back();
        EXPECT_EQ(rider.rewardCharacter, CharacterType::ARMY);
        EXPECT_EQ(rider.discount, badges ? "" : "-33%");
        EXPECT_EQ(rider.slashPrice, badges ? "" : "6000");
    }
}

// The garage sells him for 6000, and the bicycle for 10000.
TEST(Offers, OfARiderWithMoreMayCostMoreThanHeAlone) {
    Menu game;
    PromotionalOffer pair;
    pair.active = true, pair.purchaseType = UnlockingMethod::GrindCurrency, pair.purchaseCost = 12000;
    pair.rewardCharacter = CharacterType::ARMY, pair.rewardBike = BikeType::Bike3;
    PromotionalPopupManager& offers = *PromotionalPopupManager::instance;
    offers.PromotionalOfferData.OfferInfoList = {pair};
    EXPECT_TRUE(offers.CanShowOfferInStore());
    CharacterManager::instance->SetBikeUnlocked(BikeType::Bike3);
    EXPECT_FALSE(offers.CanShowOfferInStore());
    offers.PromotionalOfferData.OfferInfoList[0].grindCurrencyQty = 7000;
    EXPECT_TRUE(offers.CanShowOfferInStore());
}

// And a campaign without a number begins, too.
TEST(Offers, OfThingsThatDoNotExistAreNone) {
    Menu game;
    game.world.addFile("data/VelmoraGamesData/game_variable_api_files/cdn_files/OfferInfoData.txt",
                       R"({"OfferInfoList": [
        {"active": true, "duration": 1, "purchaseType": 2, "rewardCharacter": -1, "rewardBike": 6},
        {"active": true, "duration": 1, "purchaseType": 2, "rewardCharacter": 4, "rewardBike": -1},
        {"active": true, "duration": 1, "purchaseType": 2, "rewardCharacter": -1, "rewardBike": 5}]})");
    settings().set("SAVED_OFFER_DATA", "");
    PromotionalPopupManager& offers = *PromotionalPopupManager::instance;
    offers.onCreate();
    EXPECT_TRUE(offers.CanShowOfferInStore());
    ASSERT_EQ(offers.finalOfferList.size(), 1u);
    EXPECT_EQ(offers.finalOfferList[0].rewardBike, BikeType::Bike6);
}

TEST(OtherGames, KeepTheirOwnNewsAndOpenOnlyPagesAndInstalledGames) {
    Menu game;
    QxMoreGames::QxMoreGameManger& games = *QxMoreGames::QxMoreGameManger::instance;
    std::vector<QxMoreGames::NewsFeed> news(4);
    news[0].feedName = "Weather", news[0].callOfAction = R"({"m_GameName": "No game"})";
    news[1].feedName = "MR_Damaged", news[1].callOfAction = "{";
    news[2].feedName = "MR_Pigeons",
    news[2].callOfAction =
        R"({"m_GameName": "Pigeons", "m_GooglePlayStoreLink": "file:///etc", "m_AndroidDeeplink": "app:/town.pigeons"})";
    news[3].feedName = "mr_small";
    games.ReadNewsFeeds(news);
    ASSERT_EQ(games.GameInfoList.size(), 1u);
    EXPECT_EQ(games.GameInfoList[0].feed.feedName, "MR_Pigeons");
    static std::vector<std::string> opened;
    app().onOpenAddress.add(&games, [](const std::string& address) { opened.push_back(address); });
    games.GameInfoList[0].open();
    EXPECT_TRUE(opened.empty());
    Phone::current().facts.set("installed games", "town.pigeons town.kites");
    games.GameInfoList[0].open();
    EXPECT_EQ(opened, std::vector<std::string>{"app:/town.pigeons"});
}

// Each record where its news belong, with the pictures that it names.
TEST(OtherGames, StandInTheListOrInTheCarousel) {
    Menu game;
    game.world.addFile(
        "data/VelmoraGamesData/game_variable_api_files/cdn_files/MoreGames/MoreGameConfig.txt",
        R"([{"m_GameName": "Ours", "m_NewMoreGames": true, "m_RewardValue": 50}, {"m_GameName": "Unshown"},
                           {"m_GameName": "Kites", "m_NewMoreGames": true}])");
    for (const char* kind : {"icon", "banner"})
        game.world.addFile("assets/pictures/MoreGames/" + std::string(kind) + "_images/p.png",
                           readFile("assets/pictures/icon.png"));
    std::vector<QxMoreGames::NewsFeed> news(3);
    news[0].feedName = "MR_NEW_Town", news[0].callOfAction = "MoreGames/MoreGameConfig.txt";
    news[1].feedName = "MR_Pigeons";
    news[1].callOfAction = R"({"m_GameName": "Pigeons", "m_IconImageName": "p", "m_BannerImageName": "../p"})";
    news[2].feedName = "MR_Kites", news[2].callOfAction = R"({"m_GameName": "Kites", "m_bOverrideIconImage": true})";
    QxMoreGames::QxMoreGameManger& games = *QxMoreGames::QxMoreGameManger::instance;
    games.ReadNewsFeeds(news);
    ASSERT_EQ(games.GameInfoList_new.size(), 3u);
    ASSERT_EQ(games.GameInfoList.size(), 2u);
    EXPECT_TRUE(games.GameInfoList[0].hasPictures());
    EXPECT_FALSE(games.GameInfoList[1].hasPictures());   // the news bring them
    games.ShowMoreGamesNew();
    game.wait(0.1);
    int shown = 0;
    for (const Object* row : findObject("MoreGamesList/View/All/Rows")->children()) shown += row->isActive();
    EXPECT_EQ(shown, 1);   // the first only names the gift
}

// A bundle of everything shows all of it; what has no currency isn't sold.
TEST(Offers, ShowAllTheirGoodsAndSellOnlyForMoney) {
    Menu game;
    PromotionalPopupManager& offers = *PromotionalPopupManager::instance;
    OfferInfoData campaign;
    fromJson(
        R"({"offerId": 9, "OfferInfoList": [{"active": true, "rewardCharacter": -1, "rewardBike": 2, "premiumCurrencyQty": 1,
        "grindCurrencyQty": 1, "headstartQty": 1, "megaHeadstartQty": 1, "scoreBooster": 1, "magnetQty": 1, "shieldQty": 1,
        "speedQty": 1, "doubleCoinQty": 1, "purchaseType": 7, "purchaseCost": 10}]})",
        campaign);
    offers.PromotionalOfferData = campaign;
    EXPECT_FALSE(offers.CanShowOfferInStore());

    offers.PromotionalOfferData.OfferInfoList[0].purchaseType = UnlockingMethod::GrindCurrency;
    game.data->adjustTotalCoins(10 - game.data->GetTotalCoins(), "");
    ASSERT_TRUE(offers.CanShowOfferInStore());
    offers.showOffers();
    game.wait(0.5);
    offers.finalOfferList.clear();   // it ends while he thinks about it
    const auto popup = PopupManager::GetInstance()->GetPopup<PromotionalOfferPopup>();
    EXPECT_EQ(std::ranges::count_if(popup->goods->children(), [](const Object* one) { return one->isActive(); }), 10);
    popup->OnButton_Buy();
    EXPECT_EQ(game.data->GetTotalCoins(), 1);
}

// Another one waits until he has read that.
TEST(Offers, SayFirstThatTheyWereSold) {
    Menu game;
    game.game->backToMainMenu(false);
    game.wait(2);
    networksAnswer("watched");
    PopupManager& popups = *PopupManager::GetInstance();
    popups.DeactivatePopup();
    game.data->totalCoins = 100000;
    PromotionalPopupManager& offers = *PromotionalPopupManager::instance;
    ASSERT_TRUE(offers.CanShowOfferInStore());
    offers.finalOfferList.resize(1);
    offers.showOffers();
    popups.GetPopup<PromotionalOfferPopup>()->OnButton_Buy();
    EXPECT_TRUE(popups.GetPopupActive<FullyUpgradePopUp>());
    game.wait(1);
    game.interface.enter();
    game.wait(1);
    EXPECT_TRUE(popups.GetPopupActive<PopUpFreeSkinViaAd>());
}

TEST(FreePowerUp, BeginsWhenTheRideGoesOnAndNotInTheNextOne) {
    Menu game;
    networksAnswer("watched");
    const auto take = [&] {
        game.game->pauseGame(true, false, false);
        PopupManager::GetInstance()->ActivatePopUp<FreePowerUpPopUp>(Popup::FreePowerUp)->OnButton_Magnet();
        game.wait(1);
        EXPECT_FALSE(game.game->isCoinMagnetActivated);   // the countdown runs
    };
    take();
    game.wait(4);
    EXPECT_TRUE(game.game->isCoinMagnetActivated);

    game.game->restartGame(true);
    game.wait(4);
    take();
    game.game->restartGame(true);
    game.wait(5);
    EXPECT_FALSE(game.game->isCoinMagnetActivated);
}
