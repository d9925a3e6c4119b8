// A server may send other missions. What makes no sense leaves those of the game in place.
#include "core/world.h"
#include "core/xml.h"
#include "missions/MissionManager.h"
#include "tests/folder.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

namespace {

namespace fs = std::filesystem;

std::string row(const std::string& id, const std::string& goal = "5", const std::string& words = "Jump") {
    return "<Mission><MissionType>1</MissionType><UniqueId>" + id + "</UniqueId><Diff>easy</Diff><MissionDes>" + words +
           "</MissionDes><Goal>" + goal + "</Goal></Mission>";
}

std::string rows(int count) {
    std::string text;
    for (int i = 0; i < count; ++i) text += row("Jump_20");
    return "<Missions>" + text + "</Missions>";
}

// The missions after a start with this file from a server.
std::vector<Mission> missionsWith(const std::string& sent) {
    const fs::path folder = ownFolder(), files = "data/VelmoraGamesData/game_variable_api_files/cdn_files";
    fs::create_directories(folder / files);
    std::ofstream(folder / files / "GD_Missions.txt") << sent;
    fs::create_directory_symlink(fs::absolute("scenes"), folder / "scenes");
    for (const auto& file : fs::directory_iterator("data"))
        if (file.is_regular_file()) fs::create_symlink(fs::absolute(file), folder / "data" / file.path().filename());

    World world({.folder = folder, .onReport = [](const Report&) {}});
    world.addScene("Test", R"(["Main/SavedGame", [{"name": "Game", "GameManager": {"enabled": false}}]])");
    world.loadScene("Test");
    world.step();
    std::vector<Mission> missions = MissionManager::instance->missions;
    fs::remove_all(folder);
    return missions;
}

}   // namespace

TEST(MissionFile, FromAServerCountsOnlyIfItHasMissions) {
    const std::size_t shipped = missionsWith("").size();
    pugi::xml_document file;
    file.load_file("data/GD_Missions.xml");
    EXPECT_EQ(shipped, elementsNamed(file, "Mission").size()) << "nobody can do the others";
    const struct {
        const char* what;
        std::string sent;
        std::size_t missions;
    } cases[] = {
        {"two", rows(2), 2},
        {"too many", rows(300), MissionManager::TOTAL_MISSIONS},
        {"none", "<Missions/>", shipped},
        {"cut off", rows(2).substr(0, 150), shipped},
        {"a log-in page", "<html><body>Welcome to the hotel</body></html>", shipped},
        {"no text", std::string("\0\x01\xff", 3), shipped},
        {"for nobody",
         "<Missions>" + row("") + row("Jump_20", "many") + row("Jump_Car_6") + row("Jump_45") + "</Missions>", 1},
    };
    for (const auto& test : cases) EXPECT_EQ(missionsWith(test.sent).size(), test.missions) << test.what;
}

TEST(MissionFile, FromAServerReadsNoOtherFile) {
    const auto missions = missionsWith(R"(<!DOCTYPE m [<!ENTITY other SYSTEM "file:///etc/hostname">]><Missions>)" +
                                       row("Jump_20", "5", "&other;") + "</Missions>");
    ASSERT_EQ(missions.size(), 1u);
    EXPECT_EQ(missions[0].missionDescription, "&other;");
}
