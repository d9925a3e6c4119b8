// Plays whole careers, from a new game to the last mission: rides, crashes, hearts, purchases and nights. The test
// rider steers, and gets tired like the players of data/tools/simulate.py. Nobody gives him anything, and he skips no
// mission unless one asks for it.
#include "app/options.h"
#include "heroes/CharacterManager.h"
#include "hud/InGameRightPanel.h"
#include "hud/RevivePanel.h"
#include "missions/LevelUpManager.h"
#include "missions/MissionFamilies.h"
#include "missions/MissionManager.h"
#include "missions/MissionSkip.h"
#include "run/TestRider.h"
#include "store/StoreData.h"
#include "store/UpgradeData.h"
#include "tests/DatedGame.h"
#include "tests/folder.h"

#include <algorithm>
#include <cmath>

#include <sys/mman.h>
#include <sys/wait.h>

namespace {

struct Kind {
    const char* name;
    double half;      // seconds until half of his rides are over, once he has practised
    double evening;   // minutes that he plays a day; an hour on the first
};
constexpr Kind little{"little", 78, 15}, usual{"usual", 120, 25}, keen{"keen", 336, 45};

constexpr int lastSet = 74, firstSets = 10, atOnce = 3;
struct Player {
    Kind kind;
    int sets = firstSets;
};
constexpr Player players[] = {{little, lastSet}, {usual, lastSet}, {keen, lastSet}, {usual}, {usual}, {usual},
                              {usual},           {usual},          {usual},         {usual}, {usual}, {usual}};

struct Pace {
    int rides;
    double evenings;
};
using Paces = Pace[std::size(players)][lastSet];

struct Day : Clips, DatedGame {
    using DatedGame::DatedGame;
};

void letTheRiderSteer() {
    static char words[][8] = {"test", "--rider"};
    static char* all[] = {words[0], words[1]};
    engine::readOptions(2, all, {{"rider", "", ""}});
}

class Career {
public:
    Career(const Player& player, int seed, Pace (&paces)[lastSet])
        : player(player), seed(seed), paces(paces), chance(std::uint64_t(seed)) {
        create_directories(folder);
    }

    void play() {
        wakeUp();
        while (set <= player.sets) {
            ride();
            while (missions().IsLevelUp()) LevelUpManager::instance->collect();
            shop();
            if (minutes > eveningEnds) sleep();
        }
    }

private:
    static GameManager& game() { return *GameManager::instance; }
    static MissionManager& missions() { return *MissionManager::instance; }
    TestRider& rider() const { return *game().object->get<TestRider>(); }

    void wait(double seconds) {
        day->wait(seconds), minutes += seconds / 60;
        if (minutes - began > 10 * player.kind.evening) giveUp();
    }
    void giveUp() const {
        std::string where = "on page " + std::string(nameOf(GUIManager::instance->guiState)) + " with";
        for (const Mission& mission : missions().activeMissions())
            if (!mission.IsCompleted()) where += " " + mission.id;
        throw std::runtime_error(where);
    }

    // --- Nights: the game is closed, and opened again ---

    void wakeUp() {
        day.reset();
        day = std::make_unique<Day>(clock, folder.string(), std::uint64_t(++seed * 100));
        nextMove = 0;
        missions().onMissionComplete.add(&missions(), [this](const Mission& mission) { missionDone(mission); });
        closePopups();
        day->ride();
    }
    void sleep() {
        clock.pass(::day);
        eveningEnds = minutes + player.kind.evening;
        wakeUp();
    }
    void closePopups() {
        for (PopupManager& popups = *PopupManager::GetInstance(); popups.PopupActive(); wait(0.1))
            popups.DeactivatePopup();
    }

    // --- On the road ---

    double untilCrash() {
        const double practised = std::min(1.0, 0.25 + double(data().playCount) / 40);
        return -player.kind.half * practised * std::log2(double(chance.range(0.001f, 1.f)));
    }

    void ride() {
        if (!game().gameActive) game().restartGame(true);
        while (!game().gameActive) wait(0.1);
        const double start = day->now;
        double tired = start + 12 + untilCrash();
        for (int revives = 0; !isOver(); wait(0.05)) {
            if (game().isReviveActive && isOffered()) {
                if (!revive(revives, day->now - start)) continue;
                ++revives, tired = day->now + untilCrash();
            }
            if (game().gamePaused) closePopups();
            if (RewardPopup::instance->object->isActive()) RewardPopup::instance->OnTapToCont();   // for the day's word
            rider().setEnabled(game().gameActive && day->now < tired);
            if (!game().gameActive) continue;
            checkTold();
            if (day->now < start + 6) useBoosters();
            if (day->now < tired) practise();
        }
        rider().setEnabled(false);
        ++rides;
    }
    static bool isOver() {
        const GUIState page = GUIManager::instance->guiState;
        return page == GUIState::EndGame || page == GUIState::TimerMysteryBox || page == GUIState::MissionComplete;
    }
    static bool isOffered() { return RevivePanel::instance && RevivePanel::instance->object->isActiveInScene(); }
    bool revive(int revives, double seconds) {
        const int price = game().currReqTokens, hearts = data().GetReviveCount();
        const bool worthIt = wants("_Feathers") || (revives < 3 && seconds > 60 && hearts >= 3 * price);
        if (hearts >= price && worthIt) return RevivePanel::instance->OnButton_Revive(), true;
        game().RemoveRevive(game().Revive_GameoverType, false, nullptr, false);
        return false;
    }
    void useBoosters() {
        if (PowerUpManager::instance->activeSpecialPowerUp != SpecialPowerUpTypes::None) return;
        if (wants("_Headstart") && data().GetHeadStartCount() > 0)
            InGameRightPanel::instance->OnButton_Headstart();
        else if (wants("_Mega") && data().GetMegaHeadStartCount() > 0)
            InGameRightPanel::instance->OnButton_MegaHeadstart();
    }

    // --- What his missions ask for ---

    const Mission* wants(const char* kind) const {
        const auto& set = missions().activeMissions();
        const auto found = std::ranges::find_if(set, [&](const Mission& mission) {
            return mission.id.find(kind) != std::string::npos && !mission.IsCompleted();
        });
        return found == set.end() ? nullptr : &*found;
    }

    // Between two obstacles he jumps, slides and keeps to a lane.
    void practise() {
        PlayerController& hero = *game().playerController;
        rider().avoidsPowerUps = wants("_NoPowerups") && !wants("Pick_") && !wants("Collect_");
        if (hero.inAir() || hero.isSliding || day->now < nextMove) return;
        const int here = int(hero.currentSlotPosition);
        const int lane = wants("_Left") ? -1 : wants("_Right") ? 1 : wants("_Middle") ? 0 : here;
        const float second = std::max(hero.forwardSpeed * 60, 12.f);
        if (lane != here) {
            const int next = here + (lane > here ? 1 : -1);
            if (!isFree(here, next, 1.9f * second)) return;
            hero.changeSlots(lane > here);
        } else if (const bool jumps = wants("Jump_"), slides = wants("Slide_"); jumps || slides) {
            if (!isFree(here, here, 1.5f * second)) return;
            jumps && (!slides || chance.range(0, 2)) ? hero.jump(false) : hero.slide();
        }
        nextMove = day->now + 0.35;
    }
    static bool isFree(int here, int lane, float metres) {
        const LayerMask things = layers({"Obstacle", "MovingObstacle"});
        const float width = InfiniteObjectGenerator::instance->slotDistance;
        Vector3 place = game().playerController->object->position();
        const Vector3 aside = right * float(lane - here);
        if (lane != here && castBox(place + up, {0.1f, 0.9f, 1.5f}, aside, width, things)) return false;
        place.x = width * float(lane);
        return !castBox(place + up * 0.75f, {0.35f, 0.65f, 0.1f}, forward, metres, things);
    }

    // --- Purchases ---

    void shop() {
        const auto stock = [](StoreRow row) {
            return StoreData::instance->stock(row) > 0 || StoreData::instance->sell(row);
        };
        bool saves = wants("_Headstart") && !stock(StoreRow::HeadStart);
        saves |= wants("_Mega") && !stock(StoreRow::MegaHeadStart);
        while (wants("Buy_") && data().GetTotalCoins() >= StoreData::instance->mysteryBoxPrice)
            StoreData::instance->sellMysteryBox(), closePopups();
        for (bool sold = true; sold && wants("Spend_");) sold = StoreData::instance->sell(StoreRow::HoverBoard);
        if (wants("Skip_")) skipTheHardest();
        if (!saves && !wants("Buy_") && !wants("Skip_")) buyTheCheapest();
        closePopups();
    }
    void skipTheHardest() {
        for (int slot = 2; slot >= 0; --slot) {
            const Mission& mission = missions().activeMissions()[std::size_t(slot)];
            const bool others = std::ranges::count(missions().MissionIngameStatus, false) > 1;
            if (!mission.IsCompleted() && !(others && mission.id.starts_with("Skip_"))) return MissionSkip::buy(slot);
        }
    }
    void buyTheCheapest() {
        while (true) {
            const std::vector<Wish> all = wishes();
            const auto cheapest = std::ranges::min_element(all, {}, &Wish::price);
            if (cheapest == all.end() || cheapest->price > data().GetTotalCoins()) return;
            cheapest->fulfil();
        }
    }
    struct Wish {
        int price;
        std::function<void()> fulfil;
    };
    static std::vector<Wish> wishes() {
        std::vector<Wish> all;
        CharacterManager& garage = *CharacterManager::instance;
        for (int row = 0; row < 5; ++row) {
            UpgradeDataItem& item = UpgradeData::instance->upgradeDataItem[std::size_t(row)];
            if (item.getUpgradelevel() < UpgradeDataItem::top)
                all.push_back({item.getCost(), [=] { UpgradeData::instance->buyNextLevel(row); }});
        }
        for (const auto rider : {CharacterType::ARMY, CharacterType::NAVY, CharacterType::AIRFORCE})
            if (!garage.IsCharacterUnlocked(rider))
                all.push_back({garage.GetPrice(rider).amount, [&garage, rider] { garage.BuyCharacter(rider); }});
        for (const auto bike : {BikeType::Bike2, BikeType::Bike3, BikeType::Bike5, BikeType::Bike6})
            if (!garage.IsBikeUnlocked(bike))
                all.push_back({garage.GetBikeUnlockAmount(bike), [&garage, bike] { garage.BuyBike(bike); }});
        return all;
    }

    // --- What must hold ---

    // Nothing that a screen shows as reached is still to be done a moment later.
    void checkTold() {
        const auto isLate = [](const Mission& mission) {
            const auto shown = missionFamily::shown(mission);
            return !mission.IsCompleted() && shown.progress >= shown.goal;
        };
        if (std::ranges::none_of(missions().activeMissions(), isLate)) return;
        wait(0.05);
        for (const Mission& mission : missions().activeMissions())
            EXPECT_FALSE(game().gameActive && isLate(mission)) << mission.id;
    }
    // None is done before he could do something for it. A ride may be beyond his best when it is asked to be, and the
    // first lap that is asked for may end right then.
    void missionDone(const Mission& mission) {
        const bool atOnce =
            std::ranges::any_of(std::array{"Buy_", "Skip_", "Spend_", "Use_", "Beat_", "Complete_3_Laps"},
                                [&](const char* kind) { return mission.id.starts_with(kind); });
        EXPECT_TRUE(atOnce || wants("Skip_") || minutes - began > 1.0 / 60) << mission.id;
        if (data().GetMissionSetCount() > set) setDone(mission);
    }
    void setDone(const Mission& last) {
        const Pace pace = paces[set - 1] = {rides, (minutes - began) / player.kind.evening};
        EXPECT_LE(pace.evenings, 2) << player.kind.name << ", set " << set;
        std::printf("%s: set %d, %d rides, %.1f evenings, %s\n", player.kind.name, set, pace.rides, pace.evenings,
                    last.id.c_str());
        std::fflush(stdout);
        ++set, rides = 0, began = minutes;
    }

    const Player player;
    int seed;
    Pace (&paces)[lastSet];
    Random chance;
    const std::filesystem::path folder = ownFolder() / std::to_string(seed);
    Clock clock;
    std::unique_ptr<Day> day;

    double minutes = 0, eveningEnds = 60, nextMove = 0;
    int set = 1, rides = 0;
    double began = 0;   // the set
};

}   // namespace

TEST(Careers, AreDoneAndNoSetTakesMoreThanTwoEvenings) {
    letTheRiderSteer();
    void* shared = mmap(nullptr, sizeof(Paces), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    ASSERT_NE(shared, MAP_FAILED);
    Paces& paces = *static_cast<Paces*>(shared);
    for (int first = 0; first < atOnce; ++first)
        if (fork() == 0) {
            for (std::size_t i = std::size_t(first); i < std::size(players); i += atOnce)
                EXPECT_NO_THROW(Career(players[i], int(i) * 100, paces[i]).play());
            std::filesystem::remove_all(ownFolder());
            _exit(HasFailure());
        }
    for (int status = 0; ::wait(&status) > 0;) EXPECT_EQ(status, 0);

    for (int set = 0; set < firstSets; ++set) {
        double rides = 0;
        for (const auto& player : paces) rides += player[set].rides;
        EXPECT_LE(rides / std::size(players), 5) << "set " << set + 1;
    }
}
