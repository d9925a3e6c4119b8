// 10,000 taps at random times, with pauses and kills, against a ledger that knows only how much time has really passed.
#include "game.h"

#include <random>

namespace {

int owned() {
    int things = data().GetNumOfMysteryBoxCollected();
    for (int rider = 0; rider < 4; ++rider) things += CharacterManager::instance->CollectedTokens(CharacterType(rider));
    return worth() + 1000 * things;
}

struct Ledger {
    const std::string folder = std::filesystem::temp_directory_path() / ("ledger_test_" + std::to_string(getpid()));
    std::mt19937 random{1};
    Clock clock;
    const std::int64_t start = clock.utc;
    std::int64_t passed = 0, wheelDue = 0, boxDue = 0, lastWord = -1;
    int taps = 0, paid = 0;
    std::unique_ptr<Game> game;

    Ledger() {
        std::filesystem::remove_all(folder);
        std::filesystem::create_directories(folder);
        game = std::make_unique<Game>(clock, folder);
    }
    ~Ledger() { game.reset(), std::filesystem::remove_all(folder); }

    int draw(int end) { return int(random() % unsigned(end)); }
    void tap() { ++taps, game->wait(0.05 * draw(8)); }
    void pass(std::int64_t time) { clock.pass(time), passed += time; }

    // What the game would still write at its end is lost; it writes once a second.
    void kill() {
        game->wait(1.1);
        const std::string file = folder + "/settings.json", killed = folder + "/killed.json";
        std::filesystem::copy_file(file, killed);
        game.reset();
        std::filesystem::rename(killed, file);
        game = std::make_unique<Game>(clock, folder, random());
    }

    void expectPaid(int before, bool due, const char* what) {
        paid += due;
        EXPECT_EQ(owned() > before, due) << what << ", tap " << taps;
    }

    void spin() {
        const int before = owned();
        const bool due = passed >= wheelDue;
        GUIManager::instance->showGUI(GUIState::FreeSpin);
        game->wait(0.1);
        for (int time = 0; time < 4; ++time) FreeSpinPanel::instance->Spin(), tap();
        if (due) wheelDue = passed + 12 * hour;
        if (draw(3) == 0)
            kill();
        else
            game->wait(7);
        expectPaid(before, due, "wheel");
        if (RewardPopup::instance->object->isActive()) RewardPopup::instance->OnTapToCont();
    }

    void openBox() {
        const int before = owned();
        const bool due = passed >= boxDue;
        RewardScreens::instance->ShowMysteryBox(MysteryBoxTimer::instance);
        game->wait(0.5);
        if (due) {
            boxDue = passed + 4 * hour;
            for (int time = 0; time < 20; ++time) MysteryBox::instance->OnButton_Tap(), tap();
        }
        expectPaid(before, due, "box");
        if (RewardPopup::instance->object->isActive()) RewardPopup::instance->OnTapToCont();
    }

    void findWord() {
        const int before = owned();
        const std::int64_t today = (start + passed) / day;
        const std::string word = data().GetActiveDailyChallengeWord_En();
        for (const char letter : word) CollectLetters(letter), tap();
        for (int time = 0; time < 2; ++time) {
            GUIManager::instance->showGUI(GUIState::EndGame);
            game->wait(1);
            if (RewardPopup::instance->object->isActive()) RewardPopup::instance->OnTapToCont();
        }
        expectPaid(before, today != lastWord, "word");
        lastWord = today;
    }

    void leave() {
        WelcomeBackManager& welcome = *WelcomeBackManager::instance;
        const int hours = draw(40) == 0 ? 720 : draw(60), before = owned();
        welcome.OnTimerPause(true, QxTimer::Instance().CurrentMilliSeconds());
        pass(hours * hour);
        for (int time = 0; time < 2; ++time, tap())
            if (welcome.GetValidOffer()) welcome.GiveGuaranteedReward();
        expectPaid(before, hours >= 20, "welcome");
    }
};

}   // namespace

TEST(Rewards, EachIsPaidOnceWhateverHappens) {
    Ledger ledger;
    while (ledger.taps < 10000 && !::testing::Test::HasFailure()) {
        switch (ledger.draw(7)) {
            case 0: ledger.spin(); break;
            case 1: ledger.openBox(); break;
            case 2: ledger.findWord(); break;
            case 3: ledger.leave(); break;
            case 4: ledger.pass(ledger.draw(600) * 60000ll); break;
            case 5: ledger.clock.utc += (ledger.draw(60) - 30) * day; break;   // by hand
            case 6: {
                const int before = owned();
                ledger.kill();
                EXPECT_EQ(owned(), before) << "kill";
            }
        }
        GUIManager::instance->showGUI(GUIState::MainMenu);
        ledger.game->wait(0.2);
    }
    EXPECT_GT(ledger.paid, 100);
}
