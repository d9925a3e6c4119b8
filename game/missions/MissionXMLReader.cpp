#include "missions/MissionXMLReader.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "core/letters.h"
#include "core/xml.h"
#include "missions/LevelUpManager.h"
#include "missions/MissionFamilies.h"
#include "missions/MissionManager.h"
#include "plugins/core/PluginsManager.h"

#include <algorithm>

namespace {

MissionDifficulty difficultyNamed(const std::string& text) {
    const std::string name = inCapitals(text);
    if (name == "EASY") return MissionDifficulty::Easy;
    if (name == "STANDARD") return MissionDifficulty::Standard;
    if (name == "HARD") return MissionDifficulty::Hard;
    logError("Wrong difficluty value");
    return MissionDifficulty::None;
}

Mission readMission(const pugi::xml_node& row) {
    const auto text = [&](const char* name) { return innerText(row.child(name)); };
    const auto number = [&](const char* name) { return row.child(name).text().as_int(); };
    Mission mission;
    mission.missionType = number("MissionType");
    mission.missionName = inCapitals(text("MissionName"));
    mission.id = text("UniqueId");
    mission.difficulty = difficultyNamed(text("Diff"));
    mission.numOfStars = number("Star");
    mission.missionDescription = mission.MissionDes_NonConcatinate = mission.completeMissionDescription =
        text("MissionDes");
    mission.missionConcatDes = text("ConcatDes");
    mission.missionGoal = number("Goal");
    mission.skipCost = number("SkipCost");
    mission.iconImage = text("Icon");
    return mission;
}

std::vector<Mission> readMissions(const std::string& text, const std::string& file) {
    std::vector<Mission> missions;
    pugi::xml_document document;
    if (text.empty() || !parseXml(text, file, document)) return missions;
    for (const auto& row : elementsNamed(document, "Mission")) {
        const Mission mission = readMission(row);
        if (!missionFamily::canBeDone(mission))
            logNote(file + ": nobody can do mission " + mission.id);
        else if (missions.size() < MissionManager::TOTAL_MISSIONS)
            missions.push_back(mission);
    }
    return missions;
}

}   // namespace

// What a server sent counts only if it can be read.
void MissionXMLReader::ReadMissionXML() {
    const auto language = LanguageSelectionType(DataManager::instance->getLanguage());
    const bool second = Globals::isSecondLanguage();
    std::vector<Mission>& missions = MissionManager::instance->missions;
    missions.clear();
    if (app().online && language != LanguageSelectionType::Kurdish) {
        const std::string sent = second ? "GD_Missions_Hindi.txt" : "GD_Missions.txt";
        missions = readMissions(PluginsManager::GetFileData(sent), sent);
    }
    const std::string shipped = Globals::Catalogue("GD_Missions");
    if (missions.empty()) missions = readMissions(readFile(shipped), shipped);
    int& maxLevel = MissionManager::instance->maxLevel;
    maxLevel = std::max(maxLevel, int(missions.size()) / 3 + 2);
}

void MissionXMLReader::ReadLevelUpXML() {
    const std::string file = "data/GD_LevelUp.xml";
    pugi::xml_document document;
    parseXml(readFile(file), file, document);
    for (const auto& row : elementsNamed(document, "LevelUp"))
        LevelUpManager::instance->gameLevels.push_back(
            {row.child("StarsRequired").text().as_int(), row.child("BonusCoins").text().as_int()});
}
