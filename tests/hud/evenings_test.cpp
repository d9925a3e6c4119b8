// Random evenings: rides, pauses, purchases, pages. Some things may be so for a moment, but never last; and a page that
// is opened again says what it said before.
#include "../rewards/game.h"
#include "ads/AdMediationManager.h"
#include "core/random.h"
#include "missions/MissionManager.h"
#include "missions/SocailTabEventListener.h"
#include "phone/Phone.h"
#include "run/ChaseController.h"

#include <deque>
#include <map>
#include <regex>

namespace {

GameManager& game() { return *GameManager::instance; }
GUIManager& gui() { return *GUIManager::instance; }
PopupManager& popups() { return *PopupManager::GetInstance(); }

bool rides() { return game().gameActive && !game()._gamePaused; }
bool isInMenu() { return gui().guiState == GUIState::MainMenu && !popups().blocks() && !game().gameActive; }

// The popup that is shown, else the page; none behind a prize.
Ref<Object> front() {
    if (RewardPopup::instance->object->isActiveInScene()) return nullptr;
    for (Object* popup : findObject("Popups")->children())
        if (popup->isActive()) return popup;
    return gui().panel(gui().guiState);
}

// --- What never lasts ---

struct Fault {
    const char* name;
    bool (*isThere)();
};

constexpr Fault faults[] = {
    {"nothing can be touched",
     [] {
         const std::array roots{findObject("Hud"), findObject("Screens"), findObject("Popups")};
         return std::ranges::all_of(roots, [](Object* root) { return root->getAllInChildren<Button>().empty(); });
     }},
    {"two pages are shown",
     [] { return std::ranges::count_if(gui().pages, [](const Page& page) { return page.panel->isActive(); }) > 1; }},
    {"a popup is shown that nobody closes, or one that nobody sees",
     [] {
         const auto& all = findObject("Popups")->children();
         return popups().PopupActive() != std::ranges::any_of(all, [](Object* one) { return one->isActiveInScene(); });
     }},
    {"the menu is shown over a ride", [] { return isInMenu() && game().dataManager->score > 0; }},
    {"a ride stands still without the pause page",
     [] {
         const bool waits = popups().blocks() || gui().countdownPanel->isActive();
         return game().gameActive && game()._gamePaused && gui().guiState == GUIState::InGame && !waits;
     }},
    {"a ride can't be paused", [] { return rides() && !gui().pauseButton->isActiveInScene(); }},
    {"the offer to go on is open in a ride", [] { return game().gameActive && game().isReviveActive; }},
    {"nobody rides", [] { return rides() && !game().character->isActiveInScene(); }},
    {"the neighbour has gone",
     [] {
         return rides() && game().dataManager->timeSurvived > 3 && !game().chaseController->object->isActiveInScene();
     }},
    {"the fight goes on in the menu", [] { return isInMenu() && game().isBossFightActive; }},
    {"a power-up runs in the menu",
     [] { return isInMenu() && game().powerUpManager->activePowerUp != PowerUpTypes::None; }},
};

// --- An evening ---

struct Evening : Game {
    Random random;
    std::deque<std::string> deeds;   // the last ones

    Evening(Clock& clock, std::uint64_t seed) : Game(clock, "", seed), random(seed) {
        settings().set("MISSION_INFO_DISPLAYED", 1);
        data().totalCoins = std::array{0, 3000, 9999999}[seed % 3], data().reviveCount = seed % 2 ? 500 : 0;
        data().shieldCount = data().hoverBoardCount = data().headStartCount = 2;
        if (seed % 3 == 0) game().activeFestival = Festival(1 + seed % 8);
        app().online = true;
        for (const char* network : {"first video network", "second video network"})
            Phone::current().facts.set(network, "watched");
        QxPlugins::AdMediation::AdMediationManager::InitializeAdMediation(30);
        wait(2);
    }

    void touchSomething() {
        std::vector<std::pair<Object*, Vector2>> all;
        for (const char* root : {"Hud", "Screens", "Popups"})
            for (TouchArea* area : findObject(root)->getAllInChildren<TouchArea>()) {
                const Vector2 at = Vector2(area->object->toWorld(Vector3(area->box().middle(), 0)) -
                                           area->object->getInParents<ScreenRoot>()->object->position());
                if (interface.hit(at) == area->object) all.push_back({area->object, interface.toDots(at)});
            }
        if (all.empty()) return;
        const auto& [object, at] = all[std::size_t(random.range(0, int(all.size())))];
        deeds.back() += " " + object->path();
        interface.touches.tap(at);
    }

    void find() {
        static constexpr const char* things[] = {"MysteryBox", "CharacterToken", "JetPack",
                                                 "Revive",     "Invincibility",  "CoinMagnet",
                                                 "Sleigh",     "Dumpling",       "DoubleCoin"};
        const Vector3 hero = game().playerController->object->position();
        clone(templateNamed("pickups/" + std::string(things[random.range(0, int(std::size(things)))])))
            ->setPosition(hero + up);
    }

    void meetBoss() {
        if (game().isBossFightActive) return;
        const Vector3 hero = game().playerController->object->position();
        clone(templateNamed("obstacles/portal_entry"))->setPosition(hero + Vector3{0, 0, 6});
        wait(2);
    }

    void finishMission() {
        if (!MissionManager::instance->hasMissions()) return;
        for (Mission& mission : MissionManager::instance->activeMissions())
            if (!mission.IsCompleted()) return MissionManager::instance->MissionComplete(mission);
    }

    void lookAway() { world.setFocused(false), wait(random.range(0.05f, 5.f)), world.setFocused(true); }
    void swipe() { interface.perform(std::array{"left", "right", "up", "down"}[std::size_t(random.range(0, 4))]); }
    void crash() { game().gameOver(GameOverType::Wall, true, nullptr, true), wait(2); }
    void pass() { clock.pass(random.range(1, 30) * hour); }

    void doSomething();
    bool lasts(const Fault& fault);
    std::string story() const {
        std::string all;
        for (const std::string& deed : deeds) all += "\n    " + deed;
        return all;
    }
};

struct Deed {
    const char* name;
    int often;
    bool riding;   // only then
    void (*act)(Evening&);
};

constexpr Deed thingsToDo[] = {
    {"touches", 10, false, [](Evening& he) { he.touchSomething(); }},
    {"goes back", 2, false, [](Evening& he) { he.interface.back(); }},
    {"looks away", 1, false, [](Evening& he) { he.lookAway(); }},
    {"waits", 2, false, [](Evening& he) { he.wait(he.random.range(0.f, 6.f)); }},
    {"comes again hours later", 1, false, [](Evening& he) { he.pass(); }},
    {"finishes a mission", 1, false, [](Evening& he) { he.finishMission(); }},
    {"rides", 8, true, [](Evening& he) { he.wait(he.random.range(0.f, 12.f)); }},
    {"swipes", 3, true, [](Evening& he) { he.swipe(); }},
    {"finds something", 4, true, [](Evening& he) { he.find(); }},
    {"rides through the boss's gate", 1, true, [](Evening& he) { he.meetBoss(); }},
    {"finds a letter", 1, true, [](Evening&) { RewardScreens::instance->ShowDailyChallengeNotification(); }},
    {"crashes", 3, true, [](Evening& he) { he.crash(); }},
};

void Evening::doSomething() {
    int sum = 0;
    for (const Deed& deed : thingsToDo) sum += deed.riding && !rides() ? 0 : deed.often;
    int drawn = random.range(0, sum);
    for (const Deed& deed : thingsToDo) {
        if (deed.riding && !rides()) continue;
        if ((drawn -= deed.often) >= 0) continue;
        deeds.push_back("[" + std::string(nameOf(gui().guiState)) + "] " + deed.name);
        if (deeds.size() > 12) deeds.pop_front();
        deed.act(*this);
        break;
    }
    wait(random.range(0.5f, 1.5f));
}

bool Evening::lasts(const Fault& fault) {
    for (int look = 0; look < 24; ++look, wait(0.5))
        if (!fault.isThere()) return false;
    return true;
}

// --- What a page says ---

using Said = std::map<std::string, std::string>;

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

// What it says differently when it is opened again.
Said differenceWhenOpenedAgain(Evening& evening) {
    const auto rests = [page = front()] {
        const auto wheel = page ? page->get<FreeSpinPanel>() : nullptr;
        const auto tabs = page ? page->get<SocailTabEventListener>() : nullptr;
        return page && page == front() && page->isActiveInScene() && !rides() &&
               !(wheel && !wheel->backButton->isActive()) && !(tabs && tabs->SocialTab->isActive());
    };
    evening.wait(4);
    if (!rests()) return {};
    const Ref<Object> page = front();
    Said before = read(*page), different;
    page->setActive(false), page->setActive(true);
    evening.wait(4);
    if (!rests()) return {};
    Said after = read(*page);
    for (const Said& all : {before, after})
        for (const auto& [path, words] : all)
            if (before[path] != after[path]) different[path] = "'" + before[path] + "' -> '" + after[path] + "'";
    return different;
}

}   // namespace

TEST(Evenings, NothingWrongLasts) {
    Clips clips;
    for (std::uint64_t seed = 1; seed <= 100; ++seed) {
        Clock clock;
        Evening evening(clock, seed);
        for (int deed = 0; deed < 250; ++deed) {
            evening.doSomething();
            for (const Fault& fault : faults)
                ASSERT_FALSE(fault.isThere() && evening.lasts(fault))
                    << fault.name << ", seed " << seed << evening.story();
        }
    }
}

TEST(Evenings, PagesSayTheSameWhenTheyAreOpenedAgain) {
    Clips clips;
    Said different;   // each thing once, with the story of its first time
    for (std::uint64_t seed = 1; seed <= 40; ++seed) {
        Clock clock;
        Evening evening(clock, seed);
        for (int deed = 0; deed < 90; ++deed) {
            evening.doSomething();
            for (const auto& [path, words] : differenceWhenOpenedAgain(evening))
                different.try_emplace(path, words + ", seed " + std::to_string(seed) + evening.story());
        }
    }
    for (const auto& [path, story] : different) ADD_FAILURE() << path << ": " << story;
}
