// Nothing is charged twice, for nothing, or without goods; and who looks into the store finds his way back.
#include "ads/AdMediationManager.h"
#include "ads/PromotionalOfferPopup.h"
#include "ads/PromotionalPopupManager.h"
#include "base/Balances.h"
#include "base/LocalizationXML.h"
#include "heroes/CharacterManager.h"
#include "heroes/SpecialPowerUpPanel.h"
#include "phone/Phone.h"
#include "plugins/online/PricingPlugin.h"
#include "store/InsufficientCurrencyPopup.h"
#include "store/StoreData.h"
#include "store/StoreScreens.h"
#include "store/UpgradeData.h"
#include "tests/OnlineGame.h"
#include "tests/Ride.h"
#include "ui/GUIManager.h"
#include "ui/MessagePopUps.h"
#include "ui/PopupManager.h"
#include "ui/SettingsEventReceiver.h"

#include <algorithm>

namespace {

// All that the store takes and gives.
struct Purse {
    int coins, hearts, boxes;
    std::array<int, 4> boosters;
    std::array<int, 5> upgrades;
    bool operator==(const Purse&) const = default;

    static Purse now() {
        const DataManager& data = *DataManager::instance;
        Purse purse{data.GetTotalCoins(),
                    data.GetReviveCount(),
                    data.GetNumOfMysteryBoxCollected(),
                    {data.GetHeadStartCount(), data.GetMegaHeadStartCount(), data.GetScoreBoosterCount(),
                     data.GetHoverBoardCount()},
                    {}};
        for (int row = 0; row < 5; ++row)
            purse.upgrades[row] = UpgradeData::instance->upgradeDataItem[row].getUpgradelevel();
        return purse;
    }

    // Every purse that one purchase can turn this one into.
    std::vector<Purse> afterOnePurchase() const {
        std::vector<Purse> all;
        for (int row = 0; row < 4; ++row) {
            all.push_back(*this);
            all.back().coins -= StoreData::instance->powerUpData[row].cost;
            ++all.back().boosters[row];
        }
        for (int row = 0; row < 5; ++row) {
            if (upgrades[row] == UpgradeDataItem::top) continue;
            all.push_back(*this);
            all.back().coins -= UpgradeData::instance->upgradeDataItem[row].cost[upgrades[row] + 1];
            ++all.back().upgrades[row];
        }
        all.push_back(*this);
        all.back().coins -= 500, ++all.back().boxes;
        for (const PromotionalOffer& offer : PromotionalPopupManager::instance->PromotionalOfferData.OfferInfoList) {
            Purse& purse = all.emplace_back(*this);
            (offer.purchaseType == UnlockingMethod::GrindCurrency ? purse.coins : purse.hearts) -= offer.purchaseCost;
            purse.boosters[0] += offer.headstartQty, purse.boosters[1] += offer.megaHeadstartQty;
            purse.boosters[2] += offer.scoreBooster;
        }
        for (const auto& [cost, content] : {std::pair{15, 5000}, {32, 12000}, {70, 30000}}) {
            all.push_back(*this);
            all.back().hearts -= cost, all.back().coins += content;
        }
        std::erase_if(all, [](const Purse& purse) { return purse.coins < 0 || purse.hearts < 0; });
        return all;
    }
};

}   // namespace

TEST(Store, ATouchBuysOneThingOrNothing) {
    Ride ride;
    GUIManager& gui = *GUIManager::instance;
    ride.game->backToMainMenu(true);
    Random random(3);
    int purchases = 0;
    for (int touch = 0; touch < 1500; ++touch) {
        if (ride.game->gameActive) ride.game->backToMainMenu(true);
        if (gui.guiState != GUIState::Store) StoreScreens::instance->openStore(StorePanel::eStore(random.range(1, 4)));
        if (random.range(0, 20) == 0) {
            ride.data->adjustTotalCoins(random.range(0, 3000), "Test");
            ride.data->UpdateReviveCount(random.range(0, 20), "Test");
        }
        PopupManager& popups = *PopupManager::GetInstance();
        const std::string popup = popups.ActivePopupTag();
        if (popups.PopupActive() && popup != "InsufficientPopup" && popup != "FullyUpgrade") popups.DeactivatePopup();
        const Purse before = Purse::now();
        if (random.range(0, 15) == 0)
            ride.interface.back();
        else
            ride.interface.touches.tap({float(random.range(0, 720)), float(random.range(0, 1280))});
        ride.wait(0.2);
        const Purse after = Purse::now();
        if (after == before) continue;
        const auto fair = before.afterOnePurchase();
        ASSERT_TRUE(std::ranges::find(fair, after) != fair.end()) << "touch " << touch;
        ++purchases;
    }
    EXPECT_GT(purchases, 25);
}

// The one who has just learned to ride has a hundred coins more or less.
TEST(Store, TheFirstUpgradeCostsWhatItSaysAndTheMagnetLastsLonger) {
    Ride ride;
    const int hundred = UpgradeData::instance->upgradeDataItem[0].cost[1];
    ride.data->adjustTotalCoins(hundred - 1 - ride.data->GetTotalCoins(), "Test");
    UpgradeData::instance->buyNextLevel(0);
    EXPECT_EQ(PopupManager::GetInstance()->ActivePopupTag(), "InsufficientPopup");
    EXPECT_EQ(StoreScreens::instance->iInsufficientBy, 1);
    StoreScreens::instance->HideInsufficientCurrencyPopup();

    ride.data->adjustTotalCoins(1, "Test");
    UpgradeData::instance->buyNextLevel(0);
    EXPECT_EQ(ride.data->GetTotalCoins(), 0);
    EXPECT_EQ(UpgradeData::instance->upgradeDataItem[0].getUpgradelevel(), 1);
    EXPECT_EQ(UpgradeData::instance->upgradeDataItem[0].getDuration(), 10);
}

TEST(Store, ADoubleClickBuysOnce) {
    Ride ride;
    ride.game->backToMainMenu(false);
    ride.wait(1);
    ride.data->adjustTotalCoins(50000, "Test");
    StoreScreens::instance->openStore(StorePanel::eStore::UPGRADE);
    ride.wait(1);
    UpgradeDataItem& magnet = UpgradeData::instance->upgradeDataItem[0];
    const auto click = [&] { ride.interface.touches.tap({600, 924}), ride.wait(0.1); };
    click(), click();
    EXPECT_EQ(magnet.getUpgradelevel(), 1);
    ride.wait(0.3);
    click();
    EXPECT_EQ(magnet.getUpgradelevel(), 2);
}

TEST(Store, NothingIsMissingForWhatHasItsLastLevel) {
    Ride ride;
    ride.game->backToMainMenu(false);
    ride.wait(1);
    ride.data->adjustTotalCoins(100000, "Test");
    StoreScreens::instance->openStore(StorePanel::eStore::UPGRADE);
    for (int level = 1; level <= UpgradeDataItem::top; ++level) UpgradeData::instance->buyNextLevel(0), ride.wait(0.5);
    ride.data->adjustTotalCoins(-ride.data->GetTotalCoins(), "Test");
    ride.wait(0.5);
    const StoreItem& magnet = *StorePanel::instance->upgrades.front();
    EXPECT_TRUE(magnet.done->isActiveInScene());
    EXPECT_FALSE(magnet.price->missing->object->isActiveInScene());
}

TEST(Store, AnUpgradeThatTheCatalogueLacksIsNotSoldAndItsPowerUpStillLasts) {
    std::string told;
    WholeGame town({.onReport = [&](const Report& report) {
        if (report.severity == Severity::Error) told += report.text;
    }});
    std::string catalogue = readFile("data/GD_Upgrades.xml");
    const auto last = catalogue.rfind("<Upgrade>");
    town.world.addFile("data/GD_Upgrades.xml", catalogue.erase(last, catalogue.rfind("</Upgrades>") - last));
    town.open();
    StoreScreens::instance->openStore(StorePanel::eStore::UPGRADE);
    EXPECT_TRUE(StorePanel::instance->upgrades.front()->object->isActive());
    EXPECT_FALSE(StorePanel::instance->upgrades.back()->object->isActive());

    town.ride();
    GameManager::instance->activatePowerUp(PowerUpTypes::JetPack, true);
    town.wait(5);
    EXPECT_TRUE(PowerUpManager::instance->isPowerUpActive(PowerUpTypes::JetPack));
    EXPECT_EQ(told, "data/GD_Upgrades.xml has 4 upgrades");
}

// A video gets ready, and its row comes in above what he is about to touch.
TEST(Store, NothingMovesUnderHisFinger) {
    Ride ride;
    ride.game->backToMainMenu(false);
    ride.wait(1);
    app().online = true;
    QxPlugins::AdMediation::AdMediationManager::InitializeAdMediation(30);
    const auto network = [](const char* answer) { Phone::current().facts.set("first video network", answer); };
    Phone::current().facts.set("second video network", "none"), network("none");
    GUIManager::instance->showGUI(GUIState::Store);
    ride.wait(1);
    const StorePanel& store = *StorePanel::instance;
    const Object& pack = *store.coinPacks.front()->object;
    const float place = pack.position().y;
    EXPECT_FALSE(store.freeTokens->object->isActive());
    for (const char* answer : {"watched", "none", "watched"}) {
        network(answer);
        ride.wait(0.5);
        EXPECT_EQ(store.freeTokens->object->isActive(), answer == std::string("watched"));
        EXPECT_NEAR(pack.position().y, place, 0.1f) << answer;
    }
    for (const auto shelf : {StorePanel::eStore::UPGRADE, StorePanel::eStore::COINS}) {   // while the list moves there
        StorePanel::_estore = shelf;
        StorePanel::instance->ActivatePanel();
        ride.wait(0.1);
        network(store.freeTokens->object->isActive() ? "none" : "watched");
        ride.wait(3);
        const float arrived = store.storeList->position().y;
        StoreScreens::instance->openStore(shelf);
        ride.wait(0.1);
        EXPECT_NEAR(arrived, store.storeList->position().y, 0.1f);
    }
}

TEST(Store, AFlickLightsTheTabOfWhereTheListStops) {
    WholeGame town;
    town.open();
    GUIManager::instance->showGUI(GUIState::Store);
    town.wait(1);
    town.interface.perform("up");
    town.wait(3);
    EXPECT_TRUE(StorePanel::instance->shelves.back().light->isActive());
}

TEST(Store, ReportsOnlyThoseTabsThatHeChangesTo) {
    std::filesystem::remove_all(OnlineGame::folder);
    OnlineGame game;
    game.open();
    GUIManager::instance->showGUI(GUIState::Store);
    for (const char* tab : {"CoinsTab", "BoostersTab", "BoostersTab", "CoinsTab"}) game.tap(tab);
    std::istringstream told(Util::ReadFile(OnlineGame::folder / "phone/events.txt"));
    std::string tabs;
    for (std::string date, time, event, what; told >> date >> time >> event && std::getline(told, what);)
        if (event == "Shop") tabs += what.substr(0, what.find(';'));
    EXPECT_EQ(tabs, " Single_Use Store");
}

// One price table comes while he looks at the row, and the next one during the video.
TEST(Store, AVideoPaysWhatItsRowSays) {
    std::filesystem::remove_all(OnlineGame::folder);
    OnlineGame game(R"({"pricingToolUrl_v2": ")" + Server::url("/prices/") + "\"}");
    game.open();
    QxPlugins::AdMediation::AdMediationManager::InitializeAdMediation(30);
    Phone::current().facts.set("first video network", "watched");
    bool isHere = false;
    const auto send = [&](int coins) {
        Server::set(
            "prices",
            R"({"shouldMergeWithLocalData": true, "items": {"AD_OF_COINS": {"0": {"isOnSell": true, "currencies": "{\"Coins\": )" +
                std::to_string(coins) + R"(}"}}}})");
        isHere = false;
        PricingPlugin::RefreshPricingItems([&] { Balances::arePricesNew = isHere = true; }, 5);
    };
    StoreScreens::instance->ShowInsufficientCurrencyPopup(InsufficientType::Coins, 9000, false);
    VideoItem& row = *PopupManager::GetInstance()->GetPopup<InsufficientCurrencyPopup>()->freeCoins;
    send(350);
    game.play([&] { return isHere; });
    game.world.step();
    EXPECT_EQ(row.amount->text, "+350");

    const int before = DataManager::instance->GetTotalCoins();
    send(0);
    const auto waitForServer = [] { std::this_thread::sleep_for(std::chrono::milliseconds(200)); };
    waitForServer(), game.world.step();
    row.OnButton_Watch();
    waitForServer();   // no frame runs during a video
    game.play([&] { return isHere; });
    game.world.step();
    EXPECT_EQ(DataManager::instance->GetTotalCoins() - before, 350);
    EXPECT_FALSE(row.object->isActive());
}

TEST(Store, LeadsBackToWhatWasTooDear) {
    Ride ride;
    ride.game->backToMainMenu(false);
    ride.wait(1);
    GUIManager& gui = *GUIManager::instance;
    gui.showGUI(GUIState::SpecialPowerUp);
    SpecialPowerUpPanel& garage = *SpecialPowerUpPanel::instance;
    garage.OnButton_Card(int(CharacterType::NAVY));
    garage.BuyCurrentItem();
    PopupManager::GetInstance()->GetPopup<InsufficientCurrencyPopup>()->OnButton_Store();
    ride.wait(0.5);
    EXPECT_EQ(gui.guiState, GUIState::Store);
    ride.interface.back();
    ride.wait(0.3);
    EXPECT_EQ(gui.guiState, GUIState::SpecialPowerUp);
    EXPECT_EQ(garage.inView, int(CharacterType::NAVY));
}

TEST(Store, IsSeenWhenAnOfferWasTooDear) {
    Ride ride;
    ride.game->backToMainMenu(false);
    ride.wait(1);
    ASSERT_TRUE(PromotionalPopupManager::instance->CanShowOfferInStore());
    PopupManager& popups = *PopupManager::GetInstance();
    GUIManager::instance->ShowMissionNotification("Two friends passed", "");   // he has yet to read it
    PromotionalPopupManager::instance->showOffers();
    popups.GetPopup<PromotionalOfferPopup>()->OnButton_Buy();
    popups.GetPopup<InsufficientCurrencyPopup>()->OnButton_Store();
    ride.wait(0.5);
    EXPECT_EQ(GUIManager::instance->guiState, GUIState::Store);
    EXPECT_FALSE(popups.blocks());
    EXPECT_TRUE(popups.GetPopupActive<PopUpMissionNotification>());
}

TEST(Settings, ALanguageIsSpokenAtOnce) {
    Ride ride;
    GUIManager& gui = *GUIManager::instance;
    gui.showGUI(GUIState::Settings);
    const auto title = gui.panel(GUIState::Settings)->child("Card/Frame/Title/Text")->get<Label>();
    const auto& settings = gui.panel(GUIState::Settings)->get<SettingsEventReceiver>();
    settings->SetHindiLanguage();
    EXPECT_EQ(title->text, LocalizationXML::Arabic_Dic["UI_Settings"]);
    gui.showGUI(GUIState::Store);
    EXPECT_EQ(StorePanel::instance->boosters[0]->title->text, "रॉकेट");
    gui.showGUI(GUIState::Settings);
    settings->SetEnglishLanguage();
    EXPECT_EQ(title->text, "Settings");
}
