#include "ads/FreeSkinViaAdManager.h"

#include "ads/AdMonetizationVariables.h"
#include "base/Globals.h"
#include "base/SavedMoment.h"
#include "base/SyncManager.h"
#include "plugins/core/QxJsonHelper.h"
#include "plugins/online/Timer.h"
#include "ui/GUIManager.h"
#include "ui/PopupManager.h"
#include "ui/VideoOffer.h"

#include <algorithm>

COMPONENT(FreeSkinViaAdManager);

namespace {

using SkinData = FreeSkinViaAdManager::SkinData;

struct FreeSkinData {
    FIELD(int, type);
    FIELD(SkinData, SkData);
};

struct FreeSkinDataBike : SkinData {
    FIELD(int, type);
};

struct FreeSkinViaAd {
    FIELD(int, PopShowCount);
    FIELD(std::vector<FreeSkinData>, Characters);
    FIELD(std::vector<FreeSkinDataBike>, Bike);
};

bool isBike(FreeSkinViaAdManager::Skin skin) { return std::holds_alternative<BikeType>(skin); }
int indexOf(FreeSkinViaAdManager::Skin skin) {
    return std::visit([](auto type) { return int(type); }, skin);
}

// The saved game keeps them by number, each as a text of its own.
using Records = std::map<std::string, std::string>;
Saved<std::string> savedRecords(bool bike) { return Saved<std::string>{bike ? "FreeBikeSkinData" : "FreeSkinData"}; }
Records readRecords(bool bike) { return QxJsonHelper::Deserialize<Records>(savedRecords(bike)).value_or(Records{}); }

// What is saved counts for more than a later file; what makes no sense, for nothing.
void load(std::vector<SkinData>& entries, bool bike) {
    for (const auto& [key, text] : readRecords(bike)) {
        const auto index = parseNumber<std::int32_t>(key.substr(0, key.find('|')));
        const auto record = QxJsonHelper::Deserialize<SkinData>(text);
        if (index && record && *index >= 0 && *index < int(entries.size())) entries[std::size_t(*index)] = *record;
    }
    for (SkinData& entry : entries)
        entry.AdValue = std::max(entry.AdValue, 1), entry.Timer = std::max(entry.Timer, 0.f);
}

std::int64_t now() { return QxTimer::Instance().CurrentTimeInSeconds(); }

bool isComingSoon(FreeSkinViaAdManager::Skin skin) {
    const CharacterManager& riders = *CharacterManager::instance;
    return isBike(skin) ? riders.GetBikeData(std::get<BikeType>(skin)).comingSoon
                        : riders.GetCharacterData(std::get<CharacterType>(skin)).comingSoon;
}

bool isOwned(FreeSkinViaAdManager::Skin skin) {
    const CharacterManager& riders = *CharacterManager::instance;
    return isBike(skin) ? riders.IsBikeUnlocked(std::get<BikeType>(skin))
                        : riders.IsCharacterUnlocked(std::get<CharacterType>(skin));
}

}   // namespace

void FreeSkinViaAdManager::onCreate() {
    instance = this;
    const auto config = SyncManager::ReadDataFromPlugin<FreeSkinViaAd>("FreeSkinViaAd.txt");
    popShowCount = config.PopShowCount;
    for (const FreeSkinData& rider : config.Characters) riders.push_back(rider.SkData);
    for (const FreeSkinDataBike& bike : config.Bike) bikes.push_back(bike);
    load(riders, false), load(bikes, true);
}

// Older saved games have what is lent as owned, too.
void FreeSkinViaAdManager::onStart() {
    CharacterManager& manager = *CharacterManager::instance;
    for (std::size_t i = 0; i < riders.size(); ++i)
        if (riders[i].Status) manager.SetCharacterLocked(CharacterType(i));
    for (std::size_t i = 0; i < bikes.size(); ++i)
        if (bikes[i].Status) manager.SetBikeLocked(BikeType(i));
}

void FreeSkinViaAdManager::onFrame() {
    const GUIState state = GUIManager::instance->guiState;
    if ((state != GUIState::MainMenu && state != GUIState::SpecialPowerUp) || QxTimer::Instance().isAwaited()) return;
    CharacterManager& manager = *CharacterManager::instance;
    const auto mayRide = [this](Skin skin) { return isOwned(skin) || FreeSkinUnlockTimer(skin) > 0; };
    const bool riderEnds = !mayRide(manager.CurrentSelChar()), bikeEnds = !mayRide(manager.CurrentSelBike());
    if (!riderEnds && !bikeEnds) return;
    if (riderEnds) manager.setCurrentSelChar(CharacterType::POLICE);
    if (bikeEnds) manager.setCurrentSelBike(BikeType::Bike1);
    if (SkinChangeParticle) SkinChangeParticle->setActive(false), SkinChangeParticle->setActive(true);
}

const SkinData* FreeSkinViaAdManager::entry(Skin skin) const {
    const auto& entries = isBike(skin) ? bikes : riders;
    const int index = indexOf(skin);
    return index >= 0 && index < int(entries.size()) ? &entries[std::size_t(index)] : nullptr;
}

std::int64_t FreeSkinViaAdManager::FreeSkinUnlockTimer(Skin skin) const {
    const SkinData* data = entry(skin);
    return data && data->Status ? leftOf(std::int64_t(data->Timer * 3600), data->EndTime, now()) : 0;
}

bool FreeSkinViaAdManager::isOffered(Skin skin) const {
    const char* const placement =
        isBike(skin) ? AdMonetizationVariables::FREE_CYCLE : AdMonetizationVariables::FREE_SKIN;
    return entry(skin) && !isOwned(skin) && !isComingSoon(skin) && FreeSkinUnlockTimer(skin) == 0 &&
           hasVideo(placement);
}

std::string FreeSkinViaAdManager::DisplayWatchedAd(Skin skin) const {
    const SkinData* data = entry(skin);
    return data ? std::to_string(data->Status ? 0 : data->WatchedAdCount) + "/" + std::to_string(data->AdValue) : "";
}

std::string FreeSkinViaAdManager::TimerTextDisplay(Skin skin) const {
    const SkinData* data = entry(skin);
    if (!data) return "";
    const float hours = data->Timer, minutes = hours * 60;
    const auto [number, unit] = hours >= 1     ? std::pair(hours, "HOURS")
                                : minutes >= 1 ? std::pair(minutes, "MINUTES")
                                               : std::pair(minutes * 60, "SECONDS");
    char text[32];
    std::snprintf(text, sizeof text, "%g", double(number));
    return Globals::GetText("UNLOCKSKIPTRIAL") + text + Globals::GetText(unit);
}

bool FreeSkinViaAdManager::endsSoon() const {
    const CharacterManager& manager = *CharacterManager::instance;
    const auto ends = [this](Skin skin) { return !isOwned(skin) && FreeSkinUnlockTimer(skin) <= 5; };
    return !QxTimer::Instance().isAwaited() && (ends(manager.CurrentSelChar()) || ends(manager.CurrentSelBike()));
}

void FreeSkinViaAdManager::AdWatched(Skin skin) {
    offerVideo(isBike(skin) ? AdMonetizationVariables::FREE_CYCLE : AdMonetizationVariables::FREE_SKIN,
               [skin](bool earned) {
                   if (earned && instance) instance->IncrementWatchAdCount(skin);
               });
}

void FreeSkinViaAdManager::IncrementWatchAdCount(Skin skin) {
    SkinData& data = record(skin);
    if (std::exchange(data.Status, false)) data.WatchedAdCount = 0;   // the last time is over
    if (++data.WatchedAdCount >= data.AdValue) {
        data.WatchedAdCount = 0, data.Status = true;
        data.EndTime = now() + std::int64_t(data.Timer * 3600);
    }
    save(skin);
    CharacterManager::instance->onNewLook();
}

void FreeSkinViaAdManager::end(Skin skin) {
    if (!entry(skin) || !entry(skin)->Status) return;
    record(skin).Status = false;
    save(skin);
}

void FreeSkinViaAdManager::save(Skin skin) {
    const bool bike = isBike(skin);
    Records records = readRecords(bike);
    const SkinData& data = *entry(skin);
    if (bike) {
        FreeSkinDataBike record;
        static_cast<SkinData&>(record) = data, record.type = indexOf(skin);
        records[std::to_string(indexOf(skin))] = toJson(record);
    } else {
        records[std::to_string(indexOf(skin))] = toJson(data);
    }
    savedRecords(bike) = toJson(records);
    settings().save();
}

std::optional<FreeSkinViaAdManager::Skin> FreeSkinViaAdManager::firstOffered() const {
    for (int rider = 0; rider < int(CharacterType::MAX); ++rider)
        if (isOffered(CharacterType(rider))) return CharacterType(rider);
    for (int bike = 0; bike < int(BikeType::MAX); ++bike)
        if (isOffered(BikeType(bike))) return BikeType(bike);
    return {};
}

void FreeSkinViaAdManager::ShowFreeSkinViaAdPopUpOnce() {
    Saved<int> shown{"SkinTrialPopUpShown"};
    if (shown > popShowCount || !firstOffered()) return;
    ++shown;
    PopupManager::GetInstance()->ActivatePopUp<PopUpBase>(Popup::FreeSkinViaAd);
}
