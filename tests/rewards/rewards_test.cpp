// Whatever is won is paid exactly once: over midnight, a changed clock, a month away, and wherever the game is ended.
#include "tests/DatedGame.h"

#include "ads/AdMediationManager.h"
#include "plugins/online/QxInternet.h"
#include "rewards/RewardPopUps.h"
#include "tests/folder.h"
#include "tests/server/Server.h"
#include "ui/AudioManager.h"

#include <thread>

TEST(DeviceClock, CantBeSetByHandAndNeverRunsBackwards) {
    Clock clock;
    DatedGame game(clock);
    const std::int64_t begin = deviceMilliseconds();
    clock.utc += 30 * day;   // by hand
    EXPECT_EQ(deviceMilliseconds(), begin);
    clock.pass(hour);
    EXPECT_EQ(deviceMilliseconds(), begin + hour);
    clock.uptime = {"second", 5000}, clock.utc = begin - day;   // started again, and set back
    EXPECT_GE(deviceMilliseconds(), begin + hour);
    clock.pass(hour);
    EXPECT_GE(deviceMilliseconds(), begin + 2 * hour);
}

// Somebody tries next year's date, and puts it right again.
TEST(DeviceClock, IsNotHeldUpByADateThatWasAhead) {
    Clock clock;
    DatedGame game(clock);
    const std::int64_t begin = deviceMilliseconds(), year = 365 * day;
    const auto startAgain = [&](const char* name, std::int64_t wall) {
        clock.uptime = {name, 5000}, clock.utc = wall;
        return deviceMilliseconds();
    };
    const std::int64_t ahead = startAgain("second", clock.utc + year);
    EXPECT_EQ(ahead, begin + year);
    EXPECT_GE(startAgain("third", clock.utc - year + hour), ahead);
    EXPECT_GE(startAgain("fourth", clock.utc + day), ahead + day);   // a day later it is a day later
}

// An empty battery says 1970 at some starts, and people mistype years.
TEST(DeviceClock, IsRightAgainWithTheNextStart) {
    constexpr std::int64_t in1970 = 60000, year = 365 * day, today = 20811 * day;
    struct Start {
        std::int64_t wall, told;
    };
    const std::vector<Start> lives[] = {
        {{today, today}, {in1970, today}, {in1970, today}, {today + day, today + day}, {in1970, today + day}},
        {{in1970, in1970}, {today, today}},
        {{today + 30 * year, today + 30 * year}, {in1970, today + 30 * year}, {today, today}},
        {{today + year, today + year}, {today, today + year}, {in1970, today + year}, {today + day, today + day}},
    };
    for (const auto& life : lives) {
        Clock clock;
        clock.utc = life[0].wall;
        DatedGame game(clock);
        for (const Start& start : life) {
            clock.uptime = {std::to_string(&start - life.data()), 0}, clock.utc = start.wall;
            EXPECT_EQ(deviceMilliseconds(), start.told) << &life - lives << ", start " << &start - life.data();
        }
    }
}

TEST(RewardBox, EachRarityCountsFromTheFirstOnesShare) {
    Clock clock;
    DatedGame game(clock);
    fromJson(R"({"m_MysteryBoxData": [{"m_MysteryBoxType": 1, "m_MysteryBoxReward": [
        {"m_Probability": 60, "m_MysteryBoxRewardData": [{"m_RewardType": 1}]}, {"m_Probability": 25}, {"m_Probability": 40}]}]})",
             data().m_datahandler);
    const auto& rows = data().m_datahandler.m_MysteryBoxData[0].m_MysteryBoxReward;
    for (const auto& [drawn, row] : {std::pair{0, 0}, {59, 0}, {60, 1}, {84, 1}, {85, 2}, {99, 2}})
        EXPECT_EQ(MysteryBox::rarityOf(drawn), &rows[std::size_t(row)]) << drawn;
    data().m_datahandler.m_MysteryBoxData.clear();
    EXPECT_EQ(MysteryBox::rarityOf(0), nullptr);
}

TEST(RewardBox, TheFreeOneComesEveryFourHoursAndOpensOnce) {
    Clock clock;
    DatedGame game(clock);
    const auto take = [&] { RewardScreens::instance->ShowMysteryBox(MysteryBoxTimer::instance), game.wait(0.5); };
    const float& music = AudioManager::instance->backgroundAudio->volume;
    const float loud = music;
    EXPECT_GT(loud, 0.1f);   // as soft as it gets for the box
    take();
    ASSERT_EQ(GUIManager::instance->guiState, GUIState::TimerMysteryBox);
    EXPECT_TRUE(MysteryBoxTimer::GachaLock());
    const int before = worth();
    for (int tap = 0; tap < 30; ++tap) MysteryBox::instance->OnButton_Tap(), game.wait(0.1);
    EXPECT_GT(worth(), before);
    EXPECT_EQ(data().GetNumOfMysteryBoxCollected(), 0);
    const int after = worth();
    RewardPopup::instance->OnTapToCont();
    game.wait(1);
    EXPECT_EQ(GUIManager::instance->guiState, GUIState::MainMenu);
    EXPECT_EQ(music, loud);
    take();   // only says when
    EXPECT_EQ(PopupManager::GetInstance()->PopupActive(), true);
    clock.pass(4 * hour);
    game.wait(0.5);
    EXPECT_FALSE(MysteryBoxTimer::GachaLock());
    EXPECT_FALSE(PopupManager::GetInstance()->PopupActive());
    EXPECT_EQ(worth(), after);
}

// Five things, though the game ends after any of them.
TEST(RewardBox, TheFestivalsGiftIsGivenToTheLast) {
    const std::string folder = testing::TempDir() + "gift" + std::to_string(getpid());
    std::filesystem::create_directories(folder);
    Clock clock;
    int before = 0;
    for (int start = 0; start < 7; ++start) {
        DatedGame game(clock, folder);
        if (start == 0) {
            before = worth();
            data().SetNumOfMysteryBoxCollected(4);   // stay his
            settings().set("DiwaliRewardClaimed", 0);
            RewardScreens::instance->DiwaliRewardClaim();
            continue;
        }
        EXPECT_EQ(GUIManager::instance->guiState, start < 6 ? GUIState::TimerMysteryBox : GUIState::MainMenu);
        if (start == 6) {
            EXPECT_EQ(worth() - before, 50000);
            EXPECT_EQ(data().GetNumOfMysteryBoxCollected(), 4);
            continue;
        }
        MysteryBox::instance->OnButton_Tap();
        game.wait(3);
        EXPECT_TRUE(RewardPopup::instance->object->isActive());
    }
    std::filesystem::remove_all(folder);
}

TEST(Rewards, AllHaveTheirWords) {
    Clock clock;
    DatedGame game(clock);
    for (int type = int(Reward::Type::NONE) + 1; type < int(Reward::Type::MAX); ++type) {
        const Reward reward{Reward::Type(type), 1, CharacterType::ARMY};
        EXPECT_NE(reward.title(), "") << type;
        EXPECT_NE(reward.description(), "") << type;
    }
}

TEST(SpinWheel, WhatStandsUnderThePointerIsPaid) {
    Clock clock;
    DatedGame game(clock);
    EXPECT_EQ(drawByWeight({0, 0, 7}), 2);
    EXPECT_EQ(drawByWeight({0, 0, 0}), 0);
    for (int spin = 0; spin < 40; ++spin) {
        GUIManager::instance->showGUI(GUIState::FreeSpin);
        game.wait(0.1);
        FreeSpinPanel& panel = *FreeSpinPanel::instance;
        const int before = data().GetTotalCoins();
        panel.Spin(), panel.Spin();
        game.wait(5.7);
        // The field whose place in the picture is the highest.
        const auto top =
            std::ranges::max_element(panel.prizes, {}, [](const auto& prize) { return prize->position().y; });
        EXPECT_EQ(top - panel.prizes.begin(), panel.wheel->rewardIndex);
        const std::string& amount = (*top)->child("Text")->template get<Label>()->text;
        const std::string& picture = (*top)->child("Picture")->template get<Sprite>()->sprite;
        const std::string won = amount + " " + picture;
        EXPECT_EQ(data().GetTotalCoins(), before + (picture == "coins_stack" ? std::stoi(amount) : 0));
        EXPECT_EQ(RewardPopup::instance->picture->sprite, picture + "_large");
        game.wait(1.5);
        RewardPopup::instance->OnTapToCont();
        GUIManager::instance->showGUI(GUIState::MainMenu), GUIManager::instance->showGUI(GUIState::FreeSpin);
        EXPECT_EQ(amount + " " + picture, won);

        panel.Spin();   // not yet due
        EXPECT_FALSE(panel.wheel->bIsSpinning());
        clock.pass(12 * hour);
    }
}

TEST(SpinWheel, AGameThatEndsWhileItTurnsPaysAtTheNextStart) {
    const std::string folder = std::filesystem::temp_directory_path() / ("rewards_test_" + std::to_string(getpid()));
    std::filesystem::remove_all(folder);
    std::filesystem::create_directories(folder);
    Clock clock;
    int before = 0;
    {
        DatedGame game(clock, folder);
        GUIManager::instance->showGUI(GUIState::FreeSpin);
        game.wait(0.1);
        before = owned();
        FreeSpinPanel::instance->Spin();
        game.wait(1);
        EXPECT_EQ(owned(), before);
    }
    int paid = 0;
    for (int start = 0; start < 2; ++start) {
        DatedGame game(clock, folder);
        if (start == 0) paid = owned();
        EXPECT_GT(owned(), before);
        EXPECT_EQ(owned(), paid);
        EXPECT_FALSE(SpinWheelTimer::bIsFreeSpinAvail());
    }
    std::filesystem::remove_all(folder);
}

// Older saved games hold the local time, and some UTC.
TEST(SpinWheel, IsFreeTwelveHoursLaterWhereverHeIs) {
    const auto ticks = [](std::int64_t milliseconds) {
        return std::to_string(621355968000000000 + milliseconds * 10000);
    };
    for (const int zone : {0, 330, -300}) {   // England, India, New York
        Clock clock;
        clock.offset = zone;
        DatedGame game(clock);
        settings().set("PREV_SPIN_TIME", ticks(clock.utc + zone * 60000 - 3 * hour));
        EXPECT_EQ(SpinWheelTimer::RemainingTime(), "9:00:00") << zone;
        clock.offset = 120;   // a journey
        EXPECT_EQ(SpinWheelTimer::RemainingTime(), "9:00:00") << zone;
        SpinWheelTimer::SetSpinTime();
        EXPECT_EQ(settings().getText("PREV_SPIN_TIME"), ticks(clock.utc + 2 * hour));
        clock.offset = zone, clock.pass(hour);
        EXPECT_EQ(SpinWheelTimer::RemainingTime(), "11:00:00") << zone;
    }
    Clock clock;
    clock.offset = -300;
    DatedGame game(clock);
    settings().set("PREV_SPIN_TIME", ticks(clock.utc - 3 * hour));
    EXPECT_EQ(SpinWheelTimer::RemainingTime(), "9:00:00");
    settings().set("PREV_SPIN_TIME", ticks(clock.utc + 999 * day));   // no such spin
    EXPECT_TRUE(SpinWheelTimer::bIsFreeSpinAvail());
}

TEST(SpinWheel, TheFirstSpinIsFreeInAnyYear) {
    Clock clock;
    clock.utc = 60000;   // an empty battery
    DatedGame game(clock);
    EXPECT_TRUE(SpinWheelTimer::bIsFreeSpinAvail());
}

TEST(DailyWord, EachDayHasItsWordAndARowOfDaysPaysMore) {
    Clock clock;
    DatedGame game(clock);
    const int coins[] = {0, 500, 1000, 1500, 0, 0}, boxes[] = {1, 0, 0, 0, 3, 3};
    for (int days = 0; days < 6; ++days) {
        EXPECT_EQ(DailyWord::today().found(), 0);
        const std::string word = data().GetActiveDailyChallengeWord_En();
        for (const char letter : word) EXPECT_TRUE(CollectLetters(letter));
        EXPECT_FALSE(CollectLetters(word[0]));
        const int had = data().GetTotalCoins(), held = data().GetNumOfMysteryBoxCollected();
        for (int time = 0; time < 2; ++time) {   // only the first one pays
            GUIManager::instance->showGUI(GUIState::EndGame);
            game.wait(1);
            if (RewardPopup::instance->object->isActive()) RewardPopup::instance->OnTapToCont();
        }
        EXPECT_EQ(data().GetTotalCoins() - had, coins[days]) << days;
        EXPECT_EQ(data().GetNumOfMysteryBoxCollected() - held, boxes[days]) << days;
        GUIManager::instance->showGUI(GUIState::MainMenu);
        clock.pass(days < 5 ? day : 2 * day);   // at last the row is broken
        game.wait(0.1);
        EXPECT_FALSE(DailyChallenge::instance->isRewardDue());
    }
    EXPECT_EQ(data().GetTotalDaysForDailyChallenge(), 0);
}

// Found before midnight, seen after it.
TEST(DailyWord, MidnightTakesNothingAndNoDayComesTwice) {
    Clock clock;
    DatedGame game(clock);
    const auto find = [] {
        for (const char letter : data().GetActiveDailyChallengeWord_En()) CollectLetters(letter);
    };
    const auto see = [&] {
        GUIManager::instance->showGUI(GUIState::EndGame);
        game.wait(1);
        if (RewardPopup::instance->object->isActive()) RewardPopup::instance->OnTapToCont();
        GUIManager::instance->showGUI(GUIState::MainMenu);
        game.wait(0.1);
    };
    const int first = data().GetActiveTimerId(), boxes = data().GetNumOfMysteryBoxCollected();
    find();
    clock.pass(25 * hour);
    game.wait(0.1);
    EXPECT_EQ(data().GetActiveTimerId(), first);
    see();
    EXPECT_EQ(data().GetNumOfMysteryBoxCollected(), boxes + 1);
    EXPECT_EQ(data().GetActiveTimerId(), first + 1);
    EXPECT_EQ(data().GetTotalDaysForDailyChallenge(), 1);
    for (const int hoursAhead : {-8, 5}) {   // where it is yesterday once more, and back
        clock.offset = hoursAhead * 60;
        DailyChallenge::instance->AccessTimerAPI();
        game.wait(0.1);
        EXPECT_EQ(data().GetActiveTimerId(), first + 1);
        EXPECT_EQ(data().GetTotalDaysForDailyChallenge(), 1);
    }
}

// The clocks are changed while the game is open.
TEST(DailyWord, EndsAtTheMidnightThatTheClocksTell) {
    for (const int change : {60, -60}) {
        Clock clock;
        DatedGame game(clock);
        clock.pass(3 * hour), clock.offset += change;
        game.wait(0.1);
        EXPECT_EQ(DailyChallenge::instance->timeRemaining(), 21 * hour - change * 60000);
        EXPECT_NE(DailyChallenge::instance->NextDayWord(), data().GetActiveDailyChallengeWord_En());
    }
}

TEST(WelcomeBack, TheLongerAwayTheMoreAndOnlyOnce) {
    Clock clock;
    DatedGame game(clock);
    WelcomeBackManager& welcome = *WelcomeBackManager::instance;
    static constexpr struct {
        int hours, coins;
    } cases[] = {{19, 0}, {20, 200}, {47, 200}, {48, 400}, {700, 1000}, {9000, 2000}};
    for (const auto& [hours, coins] : cases) {
        welcome.OnTimerPause(true, QxTimer::Instance().CurrentMilliSeconds());
        clock.pass(hours * hour);
        const int before = data().GetTotalCoins();
        if (welcome.GetValidOffer()) welcome.GiveGuaranteedReward();
        EXPECT_EQ(data().GetTotalCoins() - before, coins) << hours;
        EXPECT_EQ(welcome.GetValidOffer(), nullptr);
    }
}

// He looks away, or closes the window, while the card stands there.
TEST(WelcomeBack, ComesAgainUntilTheGiftWasTaken) {
    Clock clock;
    const std::string folder = ownFolder() / "welcome";
    std::filesystem::create_directories(folder);
    for (int start = 0; start < 5; ++start) {
        DatedGame game(clock, folder);
        game.wait(1);
        const Ref<WelcomeBackPopUp> card = PopupManager::GetInstance()->GetPopup<WelcomeBackPopUp>();
        ASSERT_EQ(bool(card), start > 0 && start < 4) << start;
        if (start == 3) card->OnButton_Get();
        for (int away = 0; away < 2; ++away)
            WelcomeBackManager::instance->OnTimerPause(true, QxTimer::Instance().CurrentMilliSeconds());
        clock.pass(start == 0 ? 30 * hour : hour);
    }
}

// The card comes right after the start, and the first video may still be on its way.
TEST(WelcomeBack, OffersAVideoAsSoonAsThereIsOne) {
    Clock clock;
    DatedGame game(clock);
    WelcomeBackManager::instance->OnTimerPause(true, QxTimer::Instance().CurrentMilliSeconds());
    clock.pass(30 * hour);
    ASSERT_TRUE(WelcomeBackManager::instance->GetValidOffer());
    const auto card = PopupManager::GetInstance()->ActivatePopUp<WelcomeBackPopUp>(Popup::WelcomeBack);
    EXPECT_FALSE(card->video->isActive());
    QxPlugins::AdMediation::AdMediationManager::InitializeAdMediation(30);
    for (const bool online : {true, false}) {   // then it stays, and no button moves again
        app().online = online;
        game.wait(0.1);
        EXPECT_TRUE(card->video->isActive());
    }
}

TEST(WelcomeBack, WaitsUntilAServerHasToldTheTime) {
    Clock clock;
    DatedGame game(clock);
    WelcomeBackManager& welcome = *WelcomeBackManager::instance;
    const auto lookAway = [&] { welcome.OnTimerPause(true, QxTimer::Instance().CurrentMilliSeconds()); };
    lookAway();
    clock.pass(30 * hour);
    game.world.addFile("data/VelmoraGamesData/game_variable_api_files/cdn_files/qx_internet_check_config.json",
                       R"({"timeServersList": ["https://time.example"]})");
    QxInternet::Instance().UpdateConfigData();
    EXPECT_FALSE(welcome.GetValidOffer());   // the menu greets him
    QxTimer::Instance().SetServerTimeInMillis(clock.utc, true);
    lookAway(), lookAway();
    EXPECT_TRUE(welcome.GetValidOffer());
}

TEST(WelcomeBack, NobodyIsGivenLessThanNothing) {
    Clock clock;
    DatedGame game(clock);
    game.world.addFile(
        "data/VelmoraGamesData/game_variable_api_files/cdn_files/WelcomeBackInfo.txt",
        R"({"Segments": [{"timeSpent": 1, "listReward": [{"rewardType": 1, "quantity": 7}, {"rewardType": 9, "quantity": -3}]},
                         {"timeSpent": 5, "listReward": [{"rewardType": 1, "quantity": -5000}]}]})");
    WelcomeBackManager& welcome = *WelcomeBackManager::instance;
    welcome.onCreate();
    welcome.OnTimerPause(true, QxTimer::Instance().CurrentMilliSeconds());
    clock.pass(6 * hour);
    const int before = worth();
    ASSERT_TRUE(welcome.GetValidOffer());
    welcome.GiveGuaranteedReward();
    EXPECT_EQ(worth() - before, 7);
}

TEST(DailyWord, AServerSaysWhichDayItIs) {
    Clock clock;
    DatedGame game(clock, "", 1, Server::url(""));
    const auto ask = [&](int before, int looks) {
        DailyChallenge::instance->AccessTimerAPI();
        for (; looks > 0 && data().GetActiveTimerId() == before; --looks)
            game.wait(0.02), std::this_thread::sleep_for(std::chrono::milliseconds(5));
        return data().GetActiveTimerId();
    };
    EXPECT_EQ(ask(0, 10'000), 700);
    EXPECT_EQ(DailyChallenge::instance->TimerAPIDATA_Obj.timeRemaining, hour);
    for (const char* damaged :
         {"", "[]", R"({"status": "ok", "timerData": {"timeId": "soon"}})", R"({"status": "no"})"}) {
        Server::set("timer", damaged);
        EXPECT_EQ(ask(700, 60), 700) << damaged;
    }
}
