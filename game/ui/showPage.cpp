#include "ui/showPage.h"

#include "app/options.h"
#include "ui/GUIManager.h"

namespace {

void ownABitOfEverything() {
    static constexpr std::pair<const char*, int> numbers[] = {
        {"FirstTimeLaunch", 1},  {"tutorial", 0},     {"MISSION_INFO_DISPLAYED", 1}, {"DiwaliRewardClaimed", 1},
        {"progressionLevel", 7}, {"PlayCount", 40},   {"earnedStars", 130},          {"SpentCoins", 18000},
        {"ARMY_UNLOCK", 1},      {"Bike2_UNLOCK", 1},
    };
    static constexpr std::pair<const char*, const char*> texts[] = {
        {"Coins", "12480"},  {"reviveCount", "7"}, {"HighScore", "4812"}, {"headStartCount", "3"},  {"ShielCount", "2"},
        {"SpeedBoost", "1"}, {"Magnet", "4"},      {"CoinDoubler", "2"},  {"hoverBoardCount", "2"},
    };
    for (const auto& [key, number] : numbers) settings().set(key, number);
    for (const auto& [key, text] : texts) settings().set(key, text);
}

// Waits for the menu, and opens the page from there.
struct PageOpener : Component {
    FIELD(std::string, page);

    void onStart() override { startTask(open()); }

    Task open() {
        co_await until([] { return GUIManager::instance; });
        GUIManager& gui = *GUIManager::instance;
        co_await until([&] { return gui.panel(GUIState::MainMenu)->isActiveInScene(); });
        const Ref<Object> panel = findObject(page, Hidden::Include);
        if (!panel) co_return logError("there is no page " + page);
        gui.open(panel);
        object->destroy();
    }
};
COMPONENT(PageOpener);

}   // namespace

bool showPage(const std::string& name) {
    if (!option("saved")) ownABitOfEverything();   // else he has what it says
    loadScene("Main");
    auto* opener = makeObject("PageOpener")->add<PageOpener>();
    opener->page = name;
    keepAcrossScenes(opener->object);
    return true;
}
