// 10,000 taps at random times, with pauses, kills and journeys, against a ledger that knows only how much time has
// really passed, and what the buttons that were touched said.
#include "tests/DatedGame.h"

#include "ui/CoinFlight.h"
#include "ui/HUDPanel.h"
#include "ui/PriceTag.h"

#include <random>

namespace {

// All that can be seen.
template<class T> std::vector<T*> shown(const World& world) {
    std::vector<T*> all;
    for (const Object* root : world.roots())
        for (T* one : root->getAllInChildren<T>())
            if (one->isEnabled()) all.push_back(one);
    return all;
}

struct Ledger {
    const std::string folder = std::filesystem::temp_directory_path() / ("ledger_test_" + std::to_string(getpid()));
    std::mt19937 random{1};
    Clock clock;
    const std::int64_t start = clock.utc;
    std::int64_t passed = 0, wheelDue = 0, boxDue = 0, today = 0, lastWord = -1;
    int taps = 0, paid = 0, bought = 0, refused = 0;
    std::unique_ptr<DatedGame> game;

    Ledger() {
        std::filesystem::remove_all(folder);
        std::filesystem::create_directories(folder);
        game = std::make_unique<DatedGame>(clock, folder);
        lookAtCalendar();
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
        game = std::make_unique<DatedGame>(clock, folder, random());
    }

    void expectPaid(int before, bool due, const char* what) {
        paid += due;
        EXPECT_EQ(owned() > before, due) << what << ", tap " << taps;
    }

    // No day comes again for whoever travels west.
    void lookAtCalendar() { today = std::max(today, (start + passed + std::int64_t(clock.offset) * 60000) / day); }

    // Each balance and price on the screen is what the saved game says.
    void expectTrueScreen() {
        game->wait(2);
        const auto expect = [&](const Ref<Label>& label, int number) {
            if (!label) return;
            EXPECT_EQ(label->text, std::to_string(number)) << label->object->path() << ", tap " << taps;
        };
        for (const HUDPanel* page : shown<HUDPanel>(game->world)) {
            expect(page->_coinlabel, balanceOf(Money::Coins) - CoinFlight::heldBack(Money::Coins));
            expect(page->premiumcurrencylabel, balanceOf(Money::Tokens) - CoinFlight::heldBack(Money::Tokens));
            expect(page->safeBoxInventorylabel, data().GetNumOfMysteryBoxCollected());
        }
        for (const PriceTag* tag : shown<PriceTag>(game->world)) {
            const auto [amount, currency] = read(*tag);
            EXPECT_EQ(isSteel(*tag), amount > balanceOf(currency)) << tag->object->path() << ", tap " << taps;
        }
    }

    static Price read(const PriceTag& tag) {
        const std::string text = tag.object->child("Text")->get<Label>()->text;
        const bool tokens = tag.object->child("Icon")->get<Sprite>()->sprite == spriteOf(Money::Tokens);
        return {std::atoi(text.c_str()), tokens ? Money::Tokens : Money::Coins};
    }
    static bool isSteel(const PriceTag& tag) { return tag.object->get<Sprite>()->sprite == "button_steel"; }

    // Any button with a price takes what it says, or nothing.
    void shop() {
        constexpr GUIState pages[] = {GUIState::Store, GUIState::CharacterSelection, GUIState::SpecialPowerUp};
        GUIManager::instance->showGUI(pages[draw(3)]);
        for (int time = 0; time < 6; ++time) {
            expectTrueScreen();
            const std::vector<PriceTag*> tags = shown<PriceTag>(game->world);
            if (tags.empty()) break;
            const PriceTag& tag = *tags[std::size_t(draw(int(tags.size())))];
            const std::string path = tag.object->path();
            const Price price = read(tag);
            const bool dear = isSteel(tag);
            const int before = balanceOf(price.currency);
            tag.object->send("OnClick"), ++taps;
            EXPECT_EQ(balanceOf(price.currency), before - (dear ? 0 : price.amount)) << path << ", tap " << taps;
            ++(dear ? refused : bought);
            game->wait(0.5);
            GUIManager::instance->ShowFullyUpgradePopup(false);   // he has read it: nothing behind it can be touched
            openBought();
        }
        PopupManager::GetInstance()->DeactivatePopup();
    }

    void openBought() {
        if (GUIManager::instance->guiState != GUIState::TimerMysteryBox) return;
        const auto opened = [] { return owned() - 1000 * data().GetNumOfMysteryBoxCollected(); };
        const int before = opened();
        for (int time = 0; time < 20; ++time) MysteryBox::instance->OnButton_Tap(), tap();
        game->wait(1);
        EXPECT_GT(opened(), before) << "bought box, tap " << taps;
        if (RewardPopup::instance->object->isActive()) RewardPopup::instance->OnTapToCont();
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
        if (welcome.GetValidOffer()) welcome.GiveGuaranteedReward();   // it would wait for him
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
        switch (ledger.draw(9)) {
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
                break;
            }
            case 7: ledger.clock.offset = 60 * (ledger.draw(20) - 8), ledger.kill(); break;   // a journey
            case 8: ledger.shop();
        }
        GUIManager::instance->showGUI(GUIState::MainMenu);
        ledger.game->wait(0.2);
        ledger.lookAtCalendar();
        if (ledger.draw(4) == 0) ledger.expectTrueScreen();
    }
    EXPECT_GT(ledger.paid, 100);
    EXPECT_GT(ledger.bought, 50);
    EXPECT_GT(ledger.refused, 50);
}
