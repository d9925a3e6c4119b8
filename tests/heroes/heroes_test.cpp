// Nobody pays twice, nobody is paid, and what was chosen is what rides.
#include "base/SyncManager.h"
#include "heroes/Costume.h"
#include "heroes/GameCostume.h"
#include "heroes/HeroScreens.h"
#include "heroes/NewRiderPopUp.h"
#include "heroes/Selectable.h"
#include "heroes/SpecialPowerUpManager.h"
#include "heroes/SpecialPowerUpPanel.h"
#include "heroes/StoreViewCustomCharacter.h"
#include "rewards/FreeSpinPanel.h"
#include "run/BikeDummy.h"
#include "stage/animation.h"
#include "store/StoreScreens.h"
#include "tests/Ride.h"
#include "ui/GUIManager.h"
#include "world/InfiniteObjectManager.h"

#include <algorithm>

struct Garage : Ride {
    SpecialPowerUpPanel* panel = nullptr;

    Garage() {
        game->backToMainMenu(false);
        wait(1);
        GUIManager::instance->showGUI(GUIState::SpecialPowerUp);
        panel = SpecialPowerUpPanel::instance;
    }

    struct Purse {
        int coins, tokens;
        bool operator==(const Purse&) const = default;
    };
    Purse purse() const { return {data->GetTotalCoins(), data->GetReviveCount()}; }
    static Purse less(Purse purse, Price price) {
        (price.currency == Money::Coins ? purse.coins : purse.tokens) -= price.amount;
        return purse;
    }
};

TEST(Garage, EachThingIsPaidOnceWhateverIsTouched) {
    Garage garage;
    SpecialPowerUpPanel& panel = *garage.panel;
    int bought = 0;
    for (int touch = 0; touch < 10000; ++touch) {
        if (touch % 500 == 0) garage.data->totalCoins += 30000, garage.data->reviveCount += 10;
        if (touch % 20 == 0) panel.OnButton_Tab(randomInt(0, 5));
        panel.OnButton_Card(randomInt(0, countOf(panel.activePanel)));
        const Selectable before = selectable(panel.activePanel, panel.inView);
        const Garage::Purse purse = garage.purse();
        const int button = randomInt(0, 3);
        if (button == 0) panel.SelectCurrentItem();
        if (button == 1) panel.BuyCurrentItem();
        if (button == 2) panel.UpgradeCurrentItem();
        const Selectable after = selectable(panel.activePanel, panel.inView);

        Garage::Purse expected = purse;
        if (after.owned != before.owned) expected = Garage::less(purse, before.price), ++bought;
        if (after.level != before.level) expected = Garage::less(purse, before.nextLevel), ++bought;
        ASSERT_EQ(garage.purse(), expected) << before.name << " " << button;
        ASSERT_TRUE(after.owned || !after.inUse);
        ASSERT_GE(garage.purse().coins, 0);
        StoreScreens::instance->HideInsufficientCurrencyPopup();
    }
    EXPECT_EQ(bought, 3 + 5 + 3 + 6 * 3);   // riders, bicycles, boards, and three levels of each power-up

    SpecialPowerUpManager::instance->onCreate();   // as the next start does
    for (const auto type : {SelectableType::hoverBoard, SelectableType::headStart, SelectableType::megaHeadStart})
        for (int i = 0; i < countOf(type); ++i) {
            const Selectable kept = selectable(type, i);
            EXPECT_TRUE(kept.owned && kept.level == kept.levels) << kept.name;
        }
}

TEST(Garage, ArrowsAndTheWheelLeafThroughIt) {
    Garage garage;
    garage.wait(1);
    Interface& interface = Interface::current();
    const int first = garage.panel->inView;
    interface.scroll(interface.middle(), 200);
    for (int step = 0; step < 10; ++step) interface.scroll(interface.middle(), 20);   // of a touchpad
    EXPECT_EQ(garage.panel->inView, first + 1);
    interface.scroll(interface.middle(), -200);
    EXPECT_EQ(garage.panel->inView, first);
    interface.touches.down(1, interface.middle());   // perhaps on the button that buys it
    garage.wait(0.1);
    interface.scroll(interface.middle(), 200);
    EXPECT_EQ(garage.panel->inView, first);
}

TEST(Garage, ARowIsWhereItsCardInViewIsSeen) {
    WholeGame town;
    town.open();
    HeroScreens::instance->openGarage(BikeType::Bike6);   // an offer, before the first visit
    const SpecialPowerUpPanel& panel = *SpecialPowerUpPanel::instance;
    const auto place = [&](int card) { return panel.shelf->content()->child(std::size_t(card))->position().x; };
    town.step();
    EXPECT_LT(place(panel.inView), 540 - 100);   // at once
    town.wait(1);
    EXPECT_LT(place(panel.inView), 540 - 100);
    town.interface.perform("tap Tabs/2");
    for (const double time : {0.1, 1.}) {
        town.wait(time);
        EXPECT_NEAR(place(0), -place(countOf(SelectableType::hoverBoard) - 1), 1);   // in the middle
    }
}

TEST(Garage, BadgesMakeARiderCheaperButNeverPayThePlayer) {
    Garage garage;
    CharacterManager& riders = *CharacterManager::instance;
    static constexpr struct { int badges, price; } cases[] = {{0, 6000}, {5, 4500}, {60, 0}, {90, 0}};
    riders.CharacterInfo.CharacterInfoList[1].ReqCharToken = 1000;   // they don't bring him by themselves
    for (const auto& row : cases) {
        settings().set("ARMY_TOKEN_CNT", row.badges);
        EXPECT_EQ(riders.GetCharacterUnlockAmount(CharacterType::ARMY), row.price);
    }
    const auto purse = garage.purse();
    EXPECT_TRUE(riders.BuyCharacter(CharacterType::ARMY));
    EXPECT_EQ(garage.purse(), purse);
    EXPECT_FALSE(riders.BuyCharacter(CharacterType::ARMY));
}

TEST(Garage, WhoWasEverHisStaysHis) {
    Garage garage;
    CharacterManager& riders = *CharacterManager::instance;
    settings().set("CharacterPurchased1", "1");   // in an older store
    for (const char* price : {"0", "6000"}) {     // given away, and sold again
        garage.world.addFile(
            SyncManager::shippedFiles + std::string("CharacterInfoData.txt"),
            R"({"CharacterInfoList": [{"type": 1, "unlockBy": 2, "ReqCharToken": 50, "UnlockAmount": 6000},
                                 {"type": 2, "unlockBy": 2, "ReqCharToken": 50, "UnlockAmount": )" +
                std::string(price) + "}]}");
        riders.onCreate();
        EXPECT_EQ(riders.GetPrice(CharacterType::NAVY).amount, std::stoi(price));
        EXPECT_TRUE(riders.IsCharacterUnlocked(CharacterType::ARMY));
        EXPECT_TRUE(riders.IsCharacterUnlocked(CharacterType::NAVY));
    }
}

TEST(Garage, WhatHeBeginsWithIsSavedToo) {
    const Ride ride;
    EXPECT_EQ(settings().getText("CUR_CHAR") + " " + settings().getText("CUR_BIKE"), "POLICE Bike1");
    for (const char* key : {"activeHoverBoard", "activeHeadStart", "activeMegaHeadStart"})
        EXPECT_TRUE(settings().has(key)) << key;
}

TEST(Garage, TheChosenOneRidesAtOnceAndAfterARestart) {
    Garage garage;
    CharacterManager& riders = *CharacterManager::instance;
    riders.SetCharacterUnlocked(CharacterType::NAVY);
    garage.panel->OnButton_Card(int(CharacterType::NAVY));
    garage.panel->SelectCurrentItem();
    riders.SetBikeUnlocked(BikeType::Bike3);
    garage.panel->OnButton_Tab(int(SelectableType::bikes));
    garage.panel->OnButton_Card(int(BikeType::Bike3));
    garage.panel->SelectCurrentItem();

    EXPECT_EQ(garage.hero().internalMeshObject->get<Model>()->part, "navy");
    EXPECT_EQ(garage.hero().activeBike->object->name(), "Bike3");
    EXPECT_EQ(findObject("Narrative/Home/Way/Rider")->get<PlayerDummy>()->body->part, "navy");
    EXPECT_EQ(settings().getText("CUR_CHAR"), "NAVY");
    EXPECT_EQ(settings().getText("CUR_BIKE"), "Bike3");
}

TEST(Garage, WhileAnotherFingerRestsThereNoBoardIsBoughtOrChosen) {
    Garage garage;
    garage.data->adjustTotalCoins(100000, "");
    const auto with = [&](int fingers, void (SpecialPowerUpPanel::*button)()) {
        for (int finger = 1; finger <= fingers; ++finger) garage.interface.touches.down(finger, {20 * finger, 20});
        garage.step();
        (garage.panel->*button)();
        garage.interface.touches.cancel(), garage.wait(0.1);
        return selectable(SelectableType::hoverBoard, 1);
    };
    garage.panel->OnButton_Tab(int(SelectableType::hoverBoard));
    garage.panel->OnButton_Card(1);
    EXPECT_FALSE(with(2, &SpecialPowerUpPanel::BuyCurrentItem).owned);
    EXPECT_TRUE(with(1, &SpecialPowerUpPanel::BuyCurrentItem).owned);
    EXPECT_FALSE(with(2, &SpecialPowerUpPanel::SelectCurrentItem).inUse);
    EXPECT_TRUE(with(1, &SpecialPowerUpPanel::SelectCurrentItem).inUse);
}

TEST(Garage, WhatTheRiderAndHisBicycleBringLiesOnTheRoadMoreOften) {
    Garage garage;
    CharacterManager& riders = *CharacterManager::instance;
    riders.CharacterInfo.BikeInfoList[2].LinkedPowerup = PowerUpTypes::SpeedIncrease;
    riders.setCurrentSelChar(CharacterType::ARMY);
    riders.setCurrentSelBike(BikeType::Bike3);
    const auto inARound = [](PowerUpTypes type) {
        const InfiniteObjectManager& road = *InfiniteObjectManager::instance;
        return std::ranges::count(road.powerUpsIndices.collection, type,
                                  [&](int index) { return road.powerUpAt(index); });
    };
    EXPECT_EQ(inARound(PowerUpTypes::SpeedIncrease), 2);
    EXPECT_EQ(inARound(PowerUpTypes::Invincibility), 3);
    EXPECT_EQ(inARound(PowerUpTypes::JetPack), 1);
}

// What the last evening has left: the word's prize, the rider, and off with him.
TEST(NewRider, WaitsForAllPrizes) {
    WholeGame town;
    for (const char* key : {"YesterDayFinished", "NAVY_UNLOCK"}) settings().set(key, 1);
    settings().set("NewRider", int(CharacterType::NAVY));
    town.open();
    const auto isWelcomed = [] { return PopupManager::GetInstance()->GetPopupActive<NewRiderPopUp>(); };
    const auto goOn = [&] { town.wait(1), town.interface.enter(), town.wait(1); };
    EXPECT_FALSE(isWelcomed());
    goOn();
    EXPECT_TRUE(isWelcomed());
    goOn(), town.wait(3);   // he sets off
    EXPECT_TRUE(GameManager::instance->gameActive);
    EXPECT_EQ(CharacterManager::instance->CurrentSelChar(), CharacterType::NAVY);

    GameManager::instance->backToMainMenu(true), town.wait(2);
    GUIManager::instance->showGUI(GUIState::FreeSpin);
    FreeSpinPanel::instance->Spin();
    NewRiderPopUp::expect(CharacterType::ARMY);
    for (int second = 0; second < 8; ++second) {
        town.wait(1);
        EXPECT_FALSE(isWelcomed()) << second;
    }
    goOn();
    EXPECT_TRUE(isWelcomed());
}

// He stands before the results, whatever else is told meanwhile, and leads on to them.
TEST(NewRider, IsChosenAndTheRideThatBroughtHimIsSeen) {
    Ride ride;
    CharacterManager& riders = *CharacterManager::instance;
    riders.SetCharCollectedTokens(CharacterType::NAVY, riders.GetCharacterData(CharacterType::NAVY).ReqCharToken);
    ride.game->pauseGame(true, true, false);
    GUIManager::instance->showGUI(GUIState::FreeSpin);
    ride.wait(6);                                                           // the notice has gone
    EXPECT_FALSE(PopupManager::GetInstance()->GetPopup<NewRiderPopUp>());   // it begins another ride
    ride.game->pauseGame(false, true, false);
    ride.game->gameOver(GameOverType::Wall, true, nullptr, false);
    ride.wait(4);
    GUIManager::instance->ShowMissionNotification("");
    ride.wait(1);
    EXPECT_TRUE(PopupManager::GetInstance()->GetPopupActive<NewRiderPopUp>());
    ride.interface.enter();
    ride.wait(0.15);
    ride.interface.enter();   // a key pressed twice
    ride.wait(1);
    EXPECT_EQ(riders.CurrentSelChar(), CharacterType::NAVY);
    EXPECT_EQ(findObject("Results/Middle/Hero")->get<ModelView>()->models,
              lookOf(CharacterType::NAVY, riders.CurrentSelBike()));
    EXPECT_TRUE(GUIManager::instance->panel(GUIState::EndGame)->isActive());
    EXPECT_FALSE(ride.game->gameActive);
}

TEST(Garage, ARideThatWaitsGoesOnWithWhomItHasBegun) {
    Ride ride;
    const auto riding = [&] { return ride.hero().internalMeshObject->get<Model>()->part; };
    CharacterManager::instance->SetCharacterUnlocked(CharacterType::NAVY);
    ride.game->pauseGame(true, true, false);
    choose(SelectableType::characters, int(CharacterType::NAVY));
    ride.game->pauseGame(false, true, false);
    ride.wait(1);
    EXPECT_EQ(riding(), "marvek");
    ride.game->restartGame(true);
    EXPECT_EQ(riding(), "navy");
}

TEST(Garage, NobodyWelcomesARiderWhoDoesNotExist) {
    const World world;
    for (const int rider : {-7, -1, 0, 3, 4, 5000000}) {
        settings().set("NewRider", rider);
        EXPECT_EQ(NewRiderPopUp::isExpected(), rider == 0 || rider == 3) << rider;
    }
}

TEST(Wardrobe, ItAsksForAllThatHeWearsAndDoesNotOwn) {
    Garage garage;
    garage.data->totalCoins = 1000;
    EXPECT_EQ(Costume::unpaid(), 0);
    Costume::wear(Clothes::Shirt, 2);
    EXPECT_EQ(Costume::unpaid(), 400);   // the first three shirts share a price
    Costume::wear(Clothes::Shirt, 1);
    Costume::wear(Clothes::Shoes, 1);
    EXPECT_EQ(Costume::unpaid(), 400 + 600);
    Costume::wear(Clothes::Pant, 10);   // a gift
    EXPECT_TRUE(Costume::owns(Clothes::Pant, 10));
    EXPECT_TRUE(Costume::buyAll());
    EXPECT_EQ(garage.data->GetTotalCoins(), 0);
    EXPECT_EQ(Costume::unpaid(), 0);
    Costume::wear(Clothes::Shirt, 12);
    EXPECT_FALSE(Costume::buyAll());
    EXPECT_FALSE(Costume::owns(Clothes::Shirt, 12));
}

TEST(Wardrobe, EachTabBeginsWithItsFirstRow) {
    Garage garage;
    GUIManager::instance->showGUI(GUIState::CharacterSelection);
    garage.wait(0.5);
    StoreViewCustomCharacter& wardrobe = *StoreViewCustomCharacter::instance;
    const auto top = [&] { return wardrobe.list->content()->children().front()->position().y; };
    const float beginning = top();
    for (const Clothes kind : {Clothes::Shoes, Clothes::Pant, Clothes::Shirt}) {
        wardrobe.showKind(kind);
        garage.wait(0.5);
        EXPECT_NEAR(top(), beginning, 1) << int(kind);
    }
    wardrobe.list->setPosition(wardrobe.list->position() + Vector2(0, 200));
    wardrobe.showKind(Clothes::Shirt);   // once more: he stays where he looks
    EXPECT_NEAR(top(), beginning + 200, 1);
    GUIManager::instance->showGUI(GUIState::CharacterSelection);
    garage.wait(0.5);
    EXPECT_NEAR(top(), beginning, 1);
}

TEST(Wardrobe, TheClothesPriceIsNotSeenBesideAnotherRider) {
    Garage garage;
    GUIManager::instance->showGUI(GUIState::CharacterSelection);
    garage.wait(0.5);
    StoreViewCustomCharacter& wardrobe = *StoreViewCustomCharacter::instance;
    wardrobe.OnButton_Piece(5);
    EXPECT_TRUE(wardrobe.payment->isActive());
    wardrobe.OnButton_Rider(int(CharacterType::AIRFORCE));
    EXPECT_FALSE(wardrobe.payment->isActive());
    wardrobe.OnButton_Rider(int(CharacterType::POLICE));
    EXPECT_TRUE(wardrobe.payment->isActive());
}

TEST(Wardrobe, NobodyRidesInWhatHeHasOnlyTriedOn) {
    Garage garage;
    settings().set("PantBought_3", 1);
    Costume::wear(Clothes::Pant, 3);
    Costume::wear(Clothes::Shirt, 7);
    garage.game->PlayGame();
    garage.wait(4);   // he sets off
    EXPECT_EQ(Costume::worn(Clothes::Pant), 3);
    EXPECT_EQ(Costume::worn(Clothes::Shirt), 0);
    const auto costume = garage.hero().object->getInChildren<GameCostume>();
    EXPECT_EQ(costume->pieces[1]->part, "pants_3");
    EXPECT_TRUE(costume->pieces[1]->object->isActive());
    EXPECT_FALSE(costume->pieces[0]->object->isActive());
}

TEST(Wardrobe, AfterARideHeTriesOnAndRidesAgainInWhatIsHis) {
    Ride ride;
    settings().set("PantBought_3", 1);
    ride.game->gameOver(GameOverType::Wall, true, nullptr, false);
    ride.wait(1);
    Costume::wear(Clothes::Pant, 3);
    Costume::wear(Clothes::Shirt, 7);
    EXPECT_GT(Costume::unpaid(), 0);
    ride.game->restartGame(true);
    const auto costume = ride.hero().object->getInChildren<GameCostume>();
    EXPECT_EQ(costume->pieces[1]->part, "pants_3");
    EXPECT_FALSE(costume->pieces[0]->object->isActive());
}

TEST(Figure, MovesAtTheFeastOfColours) {
    WholeGame town;
    town.world.addFile(std::string(SyncManager::shippedFiles) + "FestivalsConfigData.txt", R"({"festival": 8})");
    town.open();
    const auto figure = findObject("Rider")->get<PlayerDummy>();
    for (const auto& [rider, clips] :
         {std::pair(CharacterType::POLICE, "cast/marvek.glb"), {CharacterType::NAVY, "cast/navy.glb"}}) {
        CharacterManager::instance->setCurrentSelChar(rider);
        EXPECT_EQ(figure->body->file, "cast/powdered.glb");
        EXPECT_EQ(figure->get<Animation>()->rig, clips);
    }
}
