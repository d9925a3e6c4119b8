#include "missions/MissionFamilies.h"

#include "base/DataManager.h"
#include "run/GameManager.h"

#include <algorithm>
#include <cmath>
#include <sstream>
#include <unordered_map>

namespace {

using Data = DataManager;

enum class When {
    Ride,
    Stopped,   // from the crash on, and in the menus
    Always,
    Never,   // nothing raises its counter: nobody can do it
};

enum class Rule {
    Count,       // as many as the goal
    Points,      // metres; shown times the level, as the score counts them
    Exactly,     // no coin more
    Happening,   // it happens or not: the goal is no number
    Stay,        // its seconds aren't shown
    OwnScore,    // waits until there is one to beat
    FriendScore,
};

// --- What can be counted ---

struct Counter {
    double (*read)(const Data& data) = [](const Data&) { return 0.0; };
    void (*clear)(Data& data) = [](Data&) {};
    void (*restart)(Data& data) = [](Data&) {};   // what isn't saved: it also begins anew when the game was closed
};

// Raised by the game for all missions of its kind, and saved.
template<auto member>
constexpr Counter count = {[](const Data& data) { return double(data.*member); }, [](Data& data) { data.*member = 0; }};

// Metres, from this moment of the ride on.
void restartRide(Data& data) { data.totalMovedDistanceForMission = 0, data.cumulativeDistanceForMission = 0; }
template<auto member> constexpr Counter way = {count<member>.read, count<member>.clear, restartRide};

template<int from, int to> constexpr Counter endsWithin = {[](const Data& data) {
    return double(data.totalMovedDistanceForMission > from && data.totalMovedDistanceForMission < to);
}};

// Without what there was before the mission began.
template<auto member, auto before>
constexpr Counter ofRide = {[](const Data& data) { return double(data.*member - data.*before); },
                            [](Data& data) { data.*before = data.*member; }};
constexpr Counter coinsOfRide = ofRide<&Data::levelCoins, &Data::coinsBeforeMission>;
constexpr Counter secondsOfRide = ofRide<&Data::timeSurvived, &Data::secondsBeforeMission>;

Saved<int> spentBefore{"SpentCoinsBeforeMission"};
Saved<int> boughtBefore{"BoughtMysteryBoxesBeforeMission"};

template<auto member, Saved<int>& before> constexpr Counter ofAllTime = {
    [](const Data& data) { return double(data.*member - before); }, [](Data& data) { before = data.*member; }};

// The best ride since it began, and on the road what this one has so far.
Saved<int> bestRide{"BestRideOfMission"};
constexpr Counter coinsOfBestRide = {
    [](const Data& data) { return bestRide + (GameManager::instance->gameActive ? coinsOfRide.read(data) : 0); },
    [](Data& data) { bestRide = 0, coinsOfRide.clear(data); }};

// Levels bought since it began. Whoever has all of them has done enough.
constexpr int topLevel = 5;
template<char id, auto before> constexpr Counter upgrades = {
    [](const Data& data) {
        return data.GetUpgradeLevel({id}) == topLevel ? 1.0 : data.GetUpgradeLevel({id}) - data.*before;
    },
    [](Data&) {}, [](Data& data) { data.*before = data.GetUpgradeLevel({id}); }};

// --- The families ---

struct Family {
    const char* ids;   // "Jump_{20,45}_Left" stands for two
    When when;
    Counter counter;
    Rule rule = Rule::Count;
};

using enum When;
using enum Rule;

const Family families[] = {
    // Distance and time
    {"Run_{1000,2000,3000,4000,5000}_OneRun", Ride, way<&Data::cumulativeDistanceForMission>, Points},
    {"Run_{500,1500,2500,3500,4500}_NoCoins", Ride, count<&Data::CumulativeDistanceMovedForMission_NoCoins>, Points},
    {"Run_{3000,4000,5000,6000,7000}_NoPowerups", Ride, count<&Data::CumulativeDistanceMovedForMission_NoPowerUps>,
     Points},
    {"Run_{2000,5000,8000,11000,14000} Run_{3000,6000,9000,12000,15000}_Character", Ride,
     way<&Data::CumulativeDistanceMoved_LifeTime>, Points},
    {"Run_Space_{1000,2500,5000}", Ride, way<&Data::totalMovedDistanceForMission>},
    {"Finish_500_Game Finish_game_1", Stopped, endsWithin<500, 800>, Happening},
    {"Finish_1000_Game", Stopped, endsWithin<1000, 1300>, Happening},
    {"Finish_1500_Game", Stopped, endsWithin<1500, 1800>, Happening},
    {"Finish_2000_Game", Stopped, endsWithin<2000, 2300>, Happening},
    {"Finish_2500_Game", Stopped, endsWithin<2500, 3300>, Happening},
    {"Finish_game_2", Stopped, endsWithin<1200, 1400>, Happening},
    {"Finish_game_3", Stopped, endsWithin<1900, 2000>, Happening},
    {"Survive_{30,50,70,90,110}_SingleRun Run_Time_{100,200,300}", Always, secondsOfRide},
    {"Stay_{10,20,30,40,50}_Same", Always, secondsOfRide, Stay},

    // Coins
    {"Collect_{300,600,900,1200,1500}C_Coins", Ride, count<&Data::TotalCollectedCoins>},
    {"Collect_Coins_{100,500,1000}", Ride, coinsOfBestRide},
    {"Exactly_{100,300,500,700,900}_Coins", Stopped, coinsOfRide, Exactly},
    {"Collect_{100,300,500,700,900}C_Single OneShot_Coins_{100,500,1000} OneShot_Coins_{100,500,1000}_Duplicate",
     Always, coinsOfRide},
    {"Collect_{100,150,200,250,300}C_Left", Always, count<&Data::leftCoins>},
    {"Collect_{100,150,200,250,300}C_Middle", Always, count<&Data::centreCoins>},
    {"Collect_{100,150,200,250,300}C_Right", Always, count<&Data::rightCoins>},
    {"PickCoins_{50,100,150,200,250}_Magnet", Always, count<&Data::magnetCoins>},
    {"Pick_{100,200,300,400,500}C_Wings", Always, count<&Data::wingsCoins>},
    {"Spend_{500,1000,1500,2000,2500}_Coins Spend_Coins_{1000,2000,3000}", Always,
     ofAllTime<&Data::SpentCoins, spentBefore>},

    // Jumps and slides
    {"Jump_{20,45,70,95,120}", Ride, count<&Data::jumpCount>},
    {"Jump_{25,50,75,100,125}_Left", Ride, count<&Data::leftJumpCount>},
    {"Jump_{40,65,90,115,140}_Middle", Ride, count<&Data::centreJumpCount>},
    {"Jump_{30,55,80,105,130}_Right", Ride, count<&Data::rightJumpCount>},
    {"Jump_{35,60,85,110,135}_OneRun", Ride, count<&Data::JumpCount_OneRun>},
    {"Slide_{20,40,60,80,100}", Ride, count<&Data::slideCount>},
    {"Slide_{25,45,65,85,105}_Left", Ride, count<&Data::leftSlideCount>},
    {"Slide_{35,55,75,95,115}_Middle", Ride, count<&Data::centreSlideCount>},
    {"Slide_{30,50,70,90,110}_Right", Ride, count<&Data::rightSlideCount>},

    // Things on the road
    {"Jump_Taxi_{5,10,20} Jump_{10,15,20,25,30}_Bulls", Always, count<&Data::TaxiJumpCount>},
    {"Slide_Pipe_{5,6,8,10,20} Slide_Pipe_{5,10,20}_Duplicate Slide_{10,15,20,25,30}_woods Slide_{10,15,20,25,30}_pots",
     Always, count<&Data::SlidePipeCount>},
    {"Strafe_Manhole_{10,20}", Never, count<&Data::SlidePotCount>},
    {"Strafe_Signal_{5,10,20}", Never, count<&Data::signalAvoidedCount>},
    {"Jump_Car_{6,10}", Never, count<&Data::jumpCarCount>},
    {"Destroy_Box_{10,20}", Never, {}, Happening},

    // Power-ups
    {"Pick_{1,6,11,16,21}_Magnet Collect_Magnet_{1,2,3}", Always, count<&Data::magnetPowerUpsForMission>},
    {"Pick_{4,9,14,19,24}_DCB Collect_Double_{1,2,3}", Always, count<&Data::doubleCoinPowerUpsForMission>},
    {"Pick_{3,8,13,18,23}_Shield Collect_Shield_{1,2,3}", Always, count<&Data::shieldPowerUpsForMission>},
    {"Pick_{5,10,15,20,25}_SpeedB Collect_Speed_{1,2,3}", Always, count<&Data::speedPowerUpsForMission>},
    {"Pick_{2,7,12,17,22}_Mcoin Collect_MegaCoin_{1,2,3}", Never, count<&Data::numOfMegaCoinsCollected_ForMission>},
    {"Pick_{6,11,16,21,26}_Wings", Always, count<&Data::TotalJetpackCollectedForMission>},
    {"Use_{2,3,4,5,6}_Headstart", Always, count<&Data::usedHeadStartCount>},
    {"Use_{2,3,4,5,6}_Mega", Always, count<&Data::usedMegaHeadStartCount>},
    {"Use_{3,6,9,12,15}_Feathers", Always, count<&Data::featherSync>},
    {"Upgrade_Magnet", Always, upgrades<'1', &Data::magnetUpgradeLevelForMission>, Happening},
    {"Upgrade_Double", Always, upgrades<'2', &Data::doubleCoinUpgradeLevelForMission>, Happening},
    {"Upgrade_Shield", Always, upgrades<'3', &Data::shieldUpgradeLevelForMission>, Happening},
    {"Upgrade_Speed", Always, upgrades<'4', &Data::speedUpgradeLevelForMission>, Happening},

    // Rides, rewards and scores
    {"Play_{3,6,9,12,15}_games Play_Game_{3,5,8} Play_Game_{3,5,8}_Duplicate", Always,
     count<&Data::PlayCountForMission>},
    {"Complete_{3,6,9,12,15}_Laps", Always, count<&Data::lapCountForMission>},
    {"Complete_{2,4,6,8,10}_Challenge", Always, count<&Data::continuousDays>},
    {"Complete_{3,4,5,6,7}_ChallengeRow", Ride, count<&Data::continuousDays>},
    {"Pick_{6,8,10,12,14}_Letters", Always, count<&Data::dailyLettersCount>},
    {"Unlock_{2,3,4,5,6}_Mystery", Always, count<&Data::timerMysteryBoxOpenCount>},
    {"Buy_{3,4,5,6,7}_Mystery", Always, ofAllTime<&Data::boughtMysteryBoxCount, boughtBefore>},
    {"Skip_1_Mission{1,2,3,4,5}", Always, count<&Data::TotalSkippedMission>},
    {"Beat_{1,2,3,4,5}_OwnScore", Always, count<&Data::beatYourOwnScoreCount>, OwnScore},
    {"Beat_{1,2,3,4,5}_FriendScore", Always, {}, FriendScore},
};

// --- Which family a mission belongs to ---

std::unordered_map<std::string, const Family*> byId() {
    std::unordered_map<std::string, const Family*> found;
    for (const Family& family : families)
        for (std::string& id : missionFamily::idsIn(family.ids)) found[std::move(id)] = &family;
    return found;
}

const Family& familyOf(const Mission& mission) {
    static const auto known = byId();
    static const Family none{"", Never, {}, Happening};
    const auto found = known.find(mission.id);
    return found == known.end() ? none : *found->second;
}

bool canBeReachedNow(When when) {
    const bool rides = GameManager::instance->gameActive;
    return when == Always || (when == Ride && rides) || (when == Stopped && !rides);
}

Data& data() { return *Data::instance; }
int level() { return data().GetProgressionLevel() + 1; }

// The player's best is written down when the ride is over.
bool beatsHisBest() {
    const int best = data().getHighScore();
    return GameManager::instance->gameActive && best > 0 && data().getScore(false) >= best;
}

}   // namespace

std::vector<std::string> missionFamily::idsIn(const std::string& text) {
    std::vector<std::string> ids;
    std::istringstream words(text);
    for (std::string word; words >> word;) {
        const std::size_t open = word.find('{'), close = word.find('}');
        if (open == std::string::npos) {
            ids.push_back(word);
            continue;
        }
        std::istringstream variants(word.substr(open + 1, close - open - 1));
        for (std::string variant; std::getline(variants, variant, ',');)
            ids.push_back(word.substr(0, open) + variant + word.substr(close + 1));
    }
    return ids;
}

std::vector<std::string> missionFamily::ids() {
    std::vector<std::string> all;
    for (const Family& family : families)
        if (family.when != Never) std::ranges::move(idsIn(family.ids), std::back_inserter(all));
    return all;
}

bool missionFamily::canBeDone(const Mission& mission) {
    return mission.missionGoal > 0 && familyOf(mission).when != Never;
}

void missionFamily::begin(const Mission& mission) {
    familyOf(mission).counter.clear(data());
    resume(mission);
}

void missionFamily::resume(const Mission& mission) { familyOf(mission).counter.restart(data()); }
void missionFamily::end(const Mission& mission) { familyOf(mission).counter.clear(data()); }

void missionFamily::rideEnds() { bestRide = std::max(bestRide.get(), int(coinsOfRide.read(data()))); }

bool missionFamily::isReached(Mission& mission) {
    const Family& family = familyOf(mission);
    if (!canBeReachedNow(family.when)) return false;
    if (family.rule == FriendScore) {
        const int score = data().GetNextFriendsScore();
        return score != 0 && data().getScore(false) >= score;
    }
    const int count = int(family.counter.read(data()));
    if (family.rule == Happening) return count > 0;
    mission.CurrentProgress = family.rule == OwnScore ? count + beatsHisBest() : count;
    return family.rule == Exactly ? mission.CurrentProgress == mission.missionGoal
                                  : mission.CurrentProgress >= mission.missionGoal;
}

missionFamily::Shown missionFamily::shown(const Mission& mission) {
    const Family& family = familyOf(mission);
    const int goal = mission.missionGoal, count = int(family.counter.read(data()));
    const auto towards = [](int progress, int goal) { return Shown{progress, goal, goal - progress}; };
    switch (family.rule) {
        case Count: return towards(count, goal);
        case Points: return towards(int(std::nearbyint(family.counter.read(data()) * level())), goal * level());
        case Exactly: return {std::min(count, goal), goal, count > goal ? goal : goal - count};
        case Happening: return {0, goal, {}};
        case Stay: return {goal, goal, goal};
        case OwnScore: {
            const int best = data().getHighScore(), score = data().getScore(false);
            if (best < 1) return {0, 1, {}};
            return towards(GameManager::instance->gameActive ? score : 0, best);
        }
        case FriendScore: {
            const int score = data().GetNextFriendsScore();
            return score == 0 ? Shown{-1, 0, -1} : towards(data().getScore(false), score);
        }
    }
    return {};
}
