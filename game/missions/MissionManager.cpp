#include "missions/MissionManager.h"

#include "base/Goods.h"
#include "missions/AchievementManager.h"
#include "missions/MissionFamilies.h"
#include "missions/MissionXMLReader.h"
#include "run/PlayerController.h"
#include "ui/Language.h"

#include <algorithm>

COMPONENT(MissionManager);

namespace {

constexpr const char *currentKey = "activemissiondata_key", *setsKey = "MissionProgressionList";

DataManager& data() { return *DataManager::instance; }

// As saved games hold it.
struct StoredMission : Mission {
    FIELD(float, Progress);
    StoredMission() = default;
    explicit StoredMission(const Mission& mission) : Mission(mission), Progress(mission.Progress()) {}
};
using StoredSet = std::vector<StoredMission>;

StoredSet toStore(const MissionManager::MissionSet& set) {
    return {StoredMission(set[0]), StoredMission(set[1]), StoredMission(set[2])};
}

// What can't be read counts as absent.
template<class T> T stored(const char* key) {
    T value;
    const std::string text = settings().getText(key);
    return !text.empty() && fromJson(text, value, key) ? value : T{};
}

bool isWhole(const StoredSet& set) {
    return set.size() == 3 && std::ranges::none_of(set, [](const Mission& mission) { return mission.id.empty(); });
}

}   // namespace

void MissionManager::onCreate() {
    instance = this;
    MissionXMLReader::ReadMissionXML();
}

void MissionManager::onStart() {
    PlayerController::onLaneChange.add(this, &MissionManager::laneChanged);
    Language::onChange.add(this, [this] {
        MissionXMLReader::ReadMissionXML();
        languageChanged();
        UpdateMissionProgressionList();
        AchievementManager::instance->ReadXML();
    });
    Init();
}

// --- Sets ---

void MissionManager::Init() {
    if (!restore()) {
        MissionProgressionList.emplace_back();
        data().SetMissionSetCount(data().GetProgressionLevel() + int(MissionProgressionList.size()));
    }
    GetNextMissions();
    UpdateMissionProgressionList();
}

// False: there is no current set.
bool MissionManager::restore() {
    auto sets = stored<std::vector<StoredSet>>(setsKey);
    if (!sets.empty()) sets.pop_back();   // the current one, as it was when it began
    sets.push_back(stored<StoredSet>(currentKey));
    MissionProgressionList.clear();
    for (const StoredSet& set : sets)
        if (isWhole(set)) MissionProgressionList.push_back({set[0], set[1], set[2]});
    languageChanged();
    if (!isWhole(sets.back())) return false;
    for (Mission& mission : activeMissions())
        if (mission.IsCompleted() || missionFamily::canBeDone(mission))
            missionFamily::resume(mission);
        else
            mission = Mission();   // another one takes its place
    // All had been done; by now the catalogue may have more.
    if (std::ranges::all_of(activeMissions(), &Mission::IsCompleted)) std::ranges::fill(activeMissions(), Mission());
    return true;
}

void MissionManager::UpdateMissionProgressionList() {
    std::vector<StoredSet> sets;
    for (const MissionSet& set : MissionProgressionList) sets.push_back(toStore(set));
    settings().set(currentKey, toJson(sets.back()));
    settings().set(setsKey, toJson(sets));
    settings().saveQuickly();
}

void MissionManager::GetNextMissions() {
    const int set = std::clamp(data().GetMissionSetCount(), 0, maxLevel);
    for (int slot = 0; slot < 3; ++slot) {
        Mission& mission = activeMissions()[std::size_t(slot)];
        if (mission.id.empty()) ActivateMission(mission = GetMission(slot, set));
    }
    LoadMissionStatus();
}

// One that is still to be done: of this set if there is any, else the first of all. The last row ends the game.
Mission MissionManager::GetMission(int slot, int set) {
    const auto isFree = [&](const Mission& mission) {
        return !mission.IsCompleted() &&
               std::ranges::find(activeMissions(), mission.id, &Mission::id) == activeMissions().end();
    };
    const auto belongs = [&](const Mission& mission) {
        return int(mission.difficulty) == slot && mission.missionType == set && isFree(mission);
    };
    if (const auto found = std::ranges::find_if(missions, belongs); found != missions.end()) return *found;
    if (const auto found = std::ranges::find_if(missions, isFree); found != missions.end()) return *found;
    return missions.empty() ? Mission() : missions.back();
}

// One that had begun before goes on where it was.
void MissionManager::ActivateMission(Mission& mission) {
    if (mission.GetMissionStatus()) return;
    mission.CurrentProgress = 0;
    missionFamily::begin(mission);
    mission.SetMissionStart(true);
}

void MissionManager::LoadMissionStatus() {
    std::ranges::transform(activeMissions(), MissionIngameStatus.begin(), &Mission::IsCompleted);
    const int done = int(std::ranges::count(MissionIngameStatus, true));
    data().currentMissionsCompleted = 3 * int(MissionProgressionList.size() - 1) + done % 3;
}

// A set whose missions are all done stays only when the catalogue has no other.
bool MissionManager::hasMissions() const {
    return data().GetProgressionLevel() + 2 < maxLevel && std::ranges::count(MissionIngameStatus, true) < 3;
}

bool MissionManager::isOneOf(const std::string& kind) const {
    return std::ranges::any_of(MissionProgressionList.back(),
                               [&](const Mission& mission) { return mission.id.find(kind) != std::string::npos; });
}

// --- During a ride, and between them ---

void MissionManager::onFrame() { checkForCompletedMissions(); }

// The third completion brings a new set: the missions are looked up afresh each time.
void MissionManager::checkForCompletedMissions() {
    if (!hasMissions()) return;
    for (std::size_t slot = 0; slot < 3; ++slot) {
        Mission& mission = activeMissions()[slot];
        if (MissionIngameStatus[slot] || !missionFamily::isReached(mission)) continue;
        MissionComplete(mission);
        missionFamily::end(mission);
    }
}

void MissionManager::MissionComplete(Mission& mission) {
    mission.MarkCompleteStatus(true);
    data().IncrementMissionsCompleted();
    data().UpdateStarCount(int(mission.difficulty) + 1);
    LoadMissionStatus();
    if (std::ranges::count(MissionIngameStatus, true) == 3) {
        data().SetMissionSetCount(data().GetMissionSetCount() + 1);
        MissionProgressionList.emplace_back();
        GetNextMissions();
    }
    UpdateMissionProgressionList();
    onMissionComplete(mission);
}

void MissionManager::gameOver() {
    ++data().playCount;
    ++data().PlayCountForMission;
    missionFamily::rideEnds();
    checkForCompletedMissions();
    UpdateDescription();   // the results would complete them a moment too late
}

// Whoever had too many coins begins again.
void MissionManager::ResetExactlyGoals() {
    for (Mission& mission : activeMissions()) {
        if (mission.id.find("Exactly") == std::string::npos || mission.CurrentProgress <= mission.missionGoal) continue;
        mission.CurrentProgress = 0;
        missionFamily::begin(mission);
    }
}

// Some ask how long the hero stays in one lane.
void MissionManager::laneChanged() {
    if (isOneOf("Same")) data().ResetTimePlayerSurvived();
}

// --- Level-ups ---

bool MissionManager::IsLevelUp() const { return MissionProgressionList.size() > 1; }

void MissionManager::finishOldestSet() {
    MissionProgressionList.pop_front();
    LoadMissionStatus();
    UpdateMissionProgressionList();
}

// --- What the screens say ---

void MissionManager::UpdateDescription() {
    if (!hasMissions()) return;
    const std::size_t sets = MissionProgressionList.size();
    for (std::size_t slot = 0; slot < 3; ++slot) {
        Mission& mission = activeMissions()[slot];
        if (const auto left = missionFamily::shown(mission).left) mission.UpdateConcatDes(*left);
    }
    if (MissionProgressionList.size() != sets) UpdateDescription();   // of the new ones
}

int MissionManager::GetActiveMissionGoal(int slot) {
    return missionFamily::shown(activeMissions().at(std::size_t(slot))).goal;
}

int MissionManager::GetActiveMissionCurrentProgess(int slot) {
    return missionFamily::shown(activeMissions().at(std::size_t(slot))).progress;
}

// The catalogue has been read again: its rows take the place of the old ones, with what was reached.
void MissionManager::languageChanged() {
    for (MissionSet& set : MissionProgressionList)
        for (Mission& mission : set) {
            const auto row = std::ranges::find(missions, mission.id, &Mission::id);
            if (row == missions.end()) continue;
            const int progress = mission.CurrentProgress;
            mission = *row;
            mission.CurrentProgress = progress;
        }
}

// --- What the road should bring ---

bool MissionManager::DoesActiveMissionContainPowerUp(PowerUpTypes type) {
    const Good& wish = good(type);
    return *wish.wish && std::ranges::any_of(activeMissions(), [&](const Mission& mission) {
        const auto has = [&](const char* part) { return mission.id.find(part) != std::string::npos; };
        return has(wish.wish) && has(wish.wishedThing) && !mission.IsCompleted();
    });
}

bool MissionManager::DoesActiveMissionsContainAnyPowerUp() {
    return std::ranges::any_of(enumNames<PowerUpTypes>().all(), [&](const auto& kind) {
        return DoesActiveMissionContainPowerUp(PowerUpTypes(kind.second));
    });
}
