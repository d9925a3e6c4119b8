// Random evenings: rides, pauses, purchases, pages, and the window closed at any moment. Some things may be so for a
// moment, but never last; each ride comes to its results; and a page that is opened again says what it said before.
// Each run plays others. What a fault says with its SEED repeats it: SEED=1234 EVENINGS=1.
#include "faults.h"

#include "ads/AdMediationManager.h"
#include "base/Balances.h"
#include "boss/TestFighter.h"
#include "core/json.h"
#include "core/random.h"
#include "hud/RevivePanel.h"
#include "missions/LevelUpManager.h"
#include "missions/SocailTabEventListener.h"
#include "phone/Phone.h"
#include "run/TestRider.h"
#include "store/InsufficientCurrencyPopup.h"
#include "tests/folder.h"
#include "tests/rounds.h"

#include <deque>
#include <fstream>
#include <iostream>
#include <map>
#include <regex>

namespace {

// --- What a page says ---

using Said = std::map<std::string, std::string>;

// The popup that is shown, but no notice, else the page; none behind a prize.
Ref<Object> front() {
    if (RewardPopup::instance->object->isActiveInScene()) return nullptr;
    for (Object* popup : findObject("Popups")->children())
        if (popup->isActive() && popup->get<PopUpBase>()->shownFor == 0) return popup;
    return gui().panel(gui().guiState);
}

// Clocks go on meanwhile, figures move, and what he has opened within a page is closed when he comes back.
void read(const Object& object, const std::string& path, Said& said) {
    static const std::regex time("[0-9]+:[0-9][0-9]:[0-9][0-9]|[0-9]+[hms]"), passing("Confetti|GiveBack");
    if (object.get<ModelView>() || std::regex_search(path, passing)) return;
    if (const auto label = object.get<Label>()) said[path] = std::regex_replace(label->text, time, "time");
    if (const auto sprite = object.get<Sprite>()) said[path] += " " + sprite->sprite;
    for (const Object* child : object.children())
        if (child->isActive())
            read(*child, path + "/" + child->name() + " " + std::to_string(child->siblingIndex()), said);
}

Said read(const Object& page) {
    Said said;
    read(page, page.name(), said);
    return said;
}

// --- An evening ---

struct Evening {
    const int seed;
    Random random{std::uint64_t(seed)};
    const std::filesystem::path folder = ownFolder() / "evening";
    const Festival festival = Festival(std::max(random.range(-12, 9), 0));
    const bool hasFriends = random.range(0, 2) == 1;
    Clock clock;
    std::unique_ptr<DatedGame> running;
    std::deque<std::string> deeds;   // the last ones
    Said faults;                     // each with its story

    explicit Evening(int seed) : seed(seed) {
        std::cout << "SEED=" << seed << std::endl;   // also when the game crashes
        std::filesystem::remove_all(folder), std::filesystem::create_directories(folder);
        std::ofstream(folder / "settings.json") << Json{
            {"tutorial", any({0, 0, 0, 1})},   // he learns to ride
            {"progressionLevel", any({0, random.range(0, 75)})},
            {"HighScore", std::to_string(any({0, 500, 20000}))},
            {"MISSION_INFO_DISPLAYED", any({0, 1})},
            {"DiwaliRewardClaimed", 0},
            {"ARMY_TOKEN_CNT", any({0, 19})},   // one badge more brings him a rider
            {"NAVY_TOKEN_CNT", any({0, 59})},
        };
        clock.offset = 60 * random.range(-11, 13);
        open();
        data().totalCoins = any({0, 3000, 9999999}), data().reviveCount = any({0, 500});
        data().shieldCount = data().hoverBoardCount = data().headStartCount = 2;
    }

    template<class T> T any(std::initializer_list<T> all) { return all.begin()[random.range(0, int(all.size()))]; }
    Interface& interface() { return running->interface; }
    void step() { running->step(), watch(); }
    void wait(double seconds) {
        for (int frames = int(seconds * 60); frames > 0; --frames) step();
    }
    void tell(const std::string& fault, const std::string& more = "") {
        std::string story = "SEED=" + std::to_string(seed) + more + "\n  after";
        for (const std::string& deed : deeds) story += "\n    " + deed;
        faults.try_emplace(fault, story);
    }

    // --- The game is opened, and closed at any moment ---

    void open() {
        running = std::make_unique<DatedGame>(clock, folder.string(), random.next());
        game().activeFestival = festival;
        app().online = true;
        setVideos("watched", "watched");
        if (hasFriends)
            for (const auto& [fact, value] :
                 Said{{"account", "1001 Mira"}, {"friends", "2001 Sela 4200, 2002 Toma 1500"}, {"answers", "yes"}})
                Phone::current().facts.set(fact, value);
        QxPlugins::AdMediation::AdMediationManager::InitializeAdMediation(30);
        ride = data().RunNumber, level = data().GetProgressionLevel(), waited = results = boxes = false;
        notices.clear(), newest = 0;
        wait(2);
    }
    void closeWindow() {
        const int before = owned();
        running->world.quit(), running.reset();
        clock.pass(any({0, 1, 30}) * hour);
        open();
        if (owned() < before) tell("what he owned is lost when the window closes");
    }

    // --- What he is owed, in each frame ---

    void watch() { watchRide(), watchLevel(), watchNotices(); }

    int ride = 0;
    bool waited = false;                   // a ride that has not ended
    bool results = false, boxes = false;   // of the ride that has ended
    void watchRide() {
        const GUIState page = gui().guiState;
        const bool waits = std::exchange(waited, game().rideWaits());
        if (std::exchange(ride, data().RunNumber) != data().RunNumber && (results || waits))
            tell("a ride doesn't come to its results");
        if (results && boxes && page == GUIState::EndGame) tell("a ride's boxes don't come before its results");
        if (page == GUIState::TimerMysteryBox) boxes = false;
        if (page == GUIState::EndGame || game().gameActive) results = false;
        if (page != GUIState::InGame || game().gameActive) return;
        results = true, boxes = data().GetNumOfMysteryBoxCollected() > 0;   // he lies on the road
    }

    int level = 0, coins = 0, bonus = 0;
    void watchLevel() {
        const bool rose = std::exchange(level, data().GetProgressionLevel()) != data().GetProgressionLevel();
        if (rose && data().GetTotalCoins() < coins + bonus) tell("a level doesn't bring its coins");
        coins = data().GetTotalCoins(), bonus = LevelUpManager::instance->GetBonusCoinsForCurrentLevel();
    }

    // One that gave way before anybody could read it begins anew, be it in the same frame.
    std::map<int, float> notices;   // how long each was there
    int newest = 0;
    void watchNotices() {
        const int before = newest;
        for (const auto* popup : findObject("Popups")->getAllInChildren<PopUpBase>(Hidden::Include))
            newest = std::max(newest, popup->creationOrder);
        for (const auto* notice : findObject("Popups")->getAllInChildren<PopUpMissionNotification>(Hidden::Include)) {
            float& seen = notices[notice->creationOrder];
            if ((!notice->object->isActiveInScene() || newest > before) && seen < 1.6f) seen = 0;
            if (notice->object->isActiveInScene()) seen += World::frameLength;
            if (seen > notice->shownFor + 1) tell("a notice is told twice");
        }
    }

    // --- What he does ---

    struct Place {
        Object* object;
        Vector2 dots;
    };
    std::vector<Place> touchable() {
        std::vector<Place> all;
        for (TouchArea* area : onScreen<TouchArea>()) {
            const Vector2 at = Vector2(area->object->toWorld(Vector3(area->box().middle(), 0)) -
                                       area->object->getInParents<ScreenRoot>()->object->position());
            if (interface().hit(at) == area->object) all.push_back({area->object, interface().toDots(at)});
        }
        return all;
    }
    void touch(const Place& place) {
        if (!deeds.empty()) deeds.back() += " " + place.object->path();
        interface().touches.tap(place.dots);
    }
    void touchSomething(bool twice) {
        const std::vector<Place> all = touchable();
        if (all.empty()) return;
        const Place& place = all[std::size_t(random.range(0, int(all.size())))];
        touch(place);
        if (twice) wait(random.range(0.02f, 0.4f)), interface().touches.tap(place.dots);
    }

    // Where there is none he goes back.
    void pressLargeButton() {
        const std::vector<Place> all = touchable();
        const auto large = std::ranges::find_if(all, [](const Place& place) {
            const auto button = place.object->get<Button>();
            return button && button->main;
        });
        if (large == all.end() || large->object->path().find("QuitGame") != std::string::npos)
            return interface().back();
        any({true, false}) ? touch(*large) : interface().enter();
    }
    void wantToRide() {
        for (int presses = 0; presses < 60; ++presses, wait(2.5)) {
            if (rides()) return;
            if (!gui().countdownPanel->isActive()) pressLargeButton();
        }
        tell("large buttons don't lead to a ride");
    }

    void goBackTwice() { interface().back(), wait(random.range(0.f, 0.4f)), interface().back(); }
    void lookAway() {
        running->world.setFocused(false), wait(random.range(0.05f, 5.f)), running->world.setFocused(true);
    }
    void swipe() { interface().perform(any({"left", "right", "up", "down"})); }

    static void setVideos(const char* first, const char* second) {
        Phone::current().facts.set("first video network", first);
        Phone::current().facts.set("second video network", second);
    }
    bool videosChange = true;   // else all pages can offer theirs
    void changeVideos() {
        if (!videosChange) return;
        const auto end = [&] { return any({"watched", "closed", "failed", "none", "play"}); };
        setVideos(end(), end()), app().online = any({true, true, false});
    }

    // The test riders steer and fight, but never longer than the ride lasts: they would begin the next one themselves.
    void steer(float seconds) {
        const Ref<Object> object = game().object;
        if (!object->get<TestRider>()) object->add<TestRider>(), object->add<TestFighter>();
        const auto let = [&](bool steer) {
            object->get<TestRider>()->setEnabled(steer), object->get<TestFighter>()->setEnabled(steer);
        };
        let(true);
        for (const double end = running->now + seconds; rides() && running->now < end;) step();
        let(false);
    }
    void find(const char* thing) {
        clone(templateNamed("pickups/" + std::string(thing)))
            ->setPosition(game().playerController->object->position() + up);
    }
    void findWord() {
        while (const char letter = missingLetter()) CollectLetters(letter);
    }
    // The road brings his gate as soon as it can.
    void meetBoss() {
        InfiniteObjectGenerator::instance->portalRange.target = 0;
        for (int second = 0; second < 90 && rides() && !fights(); ++second) steer(1);
    }
    void finishMissions(int count) {
        if (!missions().hasMissions()) return;
        for (int slot = 0; slot < 3 && count > 0; ++slot) {
            Mission& mission = missions().activeMissions()[std::size_t(slot)];
            if (!mission.IsCompleted()) missions().MissionComplete(mission), --count;
        }
    }
    void pauseFor(GUIState page) {
        game().pauseGame(true, true, false), wait(1);
        gui().showGUI(page);
    }
    void crash(bool offersRevive) {
        if (!flies()) game().gameOver(GameOverType::Wall, true, nullptr, offersRevive), wait(2);
    }

    void doSomething();
};

struct Deed {
    const char* name;
    int often;
    bool riding;   // only then
    void (*act)(Evening&);
};

constexpr Deed thingsToDo[] = {
    {"touches", 10, false, [](Evening& he) { he.touchSomething(false); }},
    {"touches twice", 4, false, [](Evening& he) { he.touchSomething(true); }},
    {"presses the large button", 3, false, [](Evening& he) { he.pressLargeButton(); }},
    {"wants to ride", 1, false, [](Evening& he) { he.wantToRide(); }},
    {"goes back", 2, false, [](Evening& he) { he.interface().back(); }},
    {"goes back twice", 1, false, [](Evening& he) { he.goBackTwice(); }},
    {"looks away", 1, false, [](Evening& he) { he.lookAway(); }},
    {"waits", 2, false, [](Evening& he) { he.wait(he.random.range(0.f, 6.f)); }},
    {"closes the window", 1, false, [](Evening& he) { he.closeWindow(); }},
    {"comes again hours later", 1, false, [](Evening& he) { he.clock.pass(he.random.range(1, 30) * hour); }},
    {"gets other videos, or none", 2, false, [](Evening& he) { he.changeVideos(); }},
    {"finishes a mission", 1, true, [](Evening& he) { he.finishMissions(1); }},
    {"finishes a set", 1, true, [](Evening& he) { he.finishMissions(3); }},
    {"rides", 8, true, [](Evening& he) { he.wait(he.random.range(0.f, 12.f)); }},
    {"steers", 5, true, [](Evening& he) { he.steer(he.random.range(0.f, 60.f)); }},
    {"swipes", 3, true, [](Evening& he) { he.swipe(); }},
    {"finds something", 4, true,
     [](Evening& he) {
         he.find(he.any({"CharacterToken", "JetPack", "Revive", "Invincibility", "CoinMagnet", "Sleigh", "Dumpling",
                         "DoubleCoin"}));
     }},
    {"finds a box", 1, true, [](Evening& he) { he.find("MysteryBox"); }},
    {"finds a letter", 1, true, [](Evening&) { CollectLetters(missingLetter()); }},
    {"finds the whole word", 1, true, [](Evening& he) { he.findWord(); }},
    {"rides through the boss's gate", 1, true, [](Evening& he) { he.meetBoss(); }},
    {"flies with the festival's pot", 1, true,
     [](Evening& he) {
         if (he.festival != Festival::None && !fights()) game().activatePowerUp(PowerUpTypes::Matki, true);
     }},
    {"crashes", 3, true, [](Evening& he) { he.crash(true); }},
    {"crashes for good", 1, true, [](Evening& he) { he.crash(false); }},
};

void Evening::doSomething() {
    const auto odds = [](const Deed& deed) { return deed.riding && !rides() ? 0 : deed.often; };
    int sum = 0;
    for (const Deed& deed : thingsToDo) sum += odds(deed);
    int drawn = random.range(0, sum);
    const Deed& deed = *std::ranges::find_if(thingsToDo, [&](const Deed& one) { return (drawn -= odds(one)) < 0; });
    deeds.push_back("[" + std::string(nameOf(gui().guiState)) + "] " + deed.name);
    if (deeds.size() > 15) deeds.pop_front();
    deed.act(*this);
    wait(random.range(0.5f, 1.5f));
}

// --- Whatever meets a ride, wherever it waits ---

struct Moment {
    const char* name;
    void (*act)(Evening&);
};

constexpr Moment waits[] = {
    {"rides", [](Evening&) {}},
    {"pauses", [](Evening& he) { he.pauseFor(GUIState::Pause); }},
    {"pauses for the store", [](Evening& he) { he.pauseFor(GUIState::Store); }},
    {"pauses for the wheel", [](Evening& he) { he.pauseFor(GUIState::FreeSpin); }},
    {"pauses for his missions", [](Evening& he) { he.pauseFor(GUIState::MissionComplete); }},
    {"pauses for the garage", [](Evening& he) { he.pauseFor(GUIState::SpecialPowerUp); }},
    {"may ride on after a crash", [](Evening& he) { he.crash(true); }},
    {"lacks the hearts to ride on, and looks for them at the wheel",
     [](Evening& he) {
         data().reviveCount = 0;
         he.crash(true), RevivePanel::instance->OnButton_Revive(), he.wait(1);
         he.interface().perform("tap Store"), he.wait(1), gui().showGUI(GUIState::FreeSpin);
     }},
    {"sees the results", [](Evening& he) { he.crash(false); }},
};
constexpr Moment meetings[] = {
    {"gets a rider's last badge",
     [](Evening&) {
         CharacterManager& riders = *CharacterManager::instance;
         riders.SetCharCollectedTokens(CharacterType::ARMY, 20 - riders.CollectedTokens(CharacterType::ARMY));
     }},
    {"finishes a set", [](Evening& he) { he.finishMissions(3); }},
    {"finds the whole word", [](Evening& he) { he.findWord(); }},
    {"comes again the next day", [](Evening& he) { he.clock.pass(day); }},
    {"gets other prices", [](Evening&) { Balances::arePricesNew = true; }},
    {"looks away", [](Evening& he) { he.lookAway(); }},
    {"closes the window", [](Evening& he) { he.closeWindow(); }},
};

// As many evenings as there are pairs have each of them once.
void meet(Evening& he) {
    const std::size_t pair = std::size_t(he.seed);
    he.wantToRide(), he.steer(5);
    for (const Moment& moment :
         {waits[pair % std::size(waits)], meetings[pair / std::size(waits) % std::size(meetings)]})
        he.deeds.push_back(moment.name), moment.act(he), he.wait(1);
    he.wantToRide(), he.crash(true), he.wantToRide();
}

void lookForFaults(Evening& evening) {
    const auto lasts = [&](const Fault& fault) {
        for (int look = 0; look < 24; ++look, evening.wait(0.5))
            if (!fault.isThere()) return false;
        return true;
    };
    for (const Fault& fault : neverLasts)
        if (fault.isThere() && lasts(fault)) evening.tell(fault.name);
}

// Whether it says the same when it is opened again. "More coins?" may then offer a video that has come meanwhile.
void openPageAgain(Evening& evening) {
    const auto rests = [page = front()] {
        const auto wheel = page ? page->get<FreeSpinPanel>() : nullptr;
        const auto tabs = page ? page->get<SocailTabEventListener>() : nullptr;
        return page && page == front() && page->isActiveInScene() && !rides() &&
               !page->get<InsufficientCurrencyPopup>() && !(wheel && !wheel->backButton->isActive()) &&
               !(tabs && tabs->SocialTab->isActive());
    };
    evening.wait(4);
    if (!rests()) return;
    const Ref<Object> page = front();
    Said before = read(*page);
    page->setActive(false), page->setActive(true);
    evening.wait(4);
    if (!rests()) return;
    Said after = read(*page);
    std::string differences;
    for (const Said& all : {before, after})
        for (const auto& [path, words] : all)
            if (before[path] != after[path])
                differences += "\n    " + path + ": '" + before[path] + "' -> '" + after[path] + "'";
    if (!differences.empty()) evening.tell(page->name() + " says something else when it is opened again", differences);
}

// Each fault is told once, with the story of its first time.
void play(int evenings, int deeds, void (*act)(Evening&)) {
    Clips clips;
    std::set<std::string> told;
    for (int tried = 0; tried < evenings; ++tried) {
        Evening evening(newLuck(tried));
        for (int deed = 0; deed < deeds && evening.faults.empty(); ++deed) act(evening);
        for (const auto& [fault, story] : evening.faults)
            if (told.insert(fault).second) ADD_FAILURE() << fault << ": " << story;
    }
}

}   // namespace

TEST(Evenings, NothingWrongLasts) {
    play(rounds("EVENINGS", 100), 250, [](Evening& he) { he.doSomething(), lookForFaults(he); });
}

TEST(Evenings, WhateverMeetsARideItComesToItsResults) {
    play(rounds("EVENINGS", int(std::size(waits) * std::size(meetings))), 1,
         [](Evening& he) { meet(he), lookForFaults(he); });
}

TEST(Evenings, RideFollowsRide) {
    play(rounds("EVENINGS", 10), 40, [](Evening& he) { he.wantToRide(), he.steer(60), lookForFaults(he); });
}

TEST(Evenings, PagesSayTheSameWhenTheyAreOpenedAgain) {
    play(rounds("EVENINGS", 40), 90, [](Evening& he) { he.videosChange = false, he.doSomething(), openPageAgain(he); });
}
