#include "ui/showPage.h"

#include "app/options.h"
#include "core/enums.h"
#include "ui/GUIManager.h"
#include "ui/PopupManager.h"

#include <cstring>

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

bool isPopup(const std::string& name) { return name.starts_with("PopUp-"); }

// Waits for the menu, and opens the page from there.
struct PageOpener : Component {
    FIELD(std::string, page);

    void onStart() override { startTask(open()); }

    Task open() {
        co_await until([] { return GUIManager::instance; });
        GUIManager& gui = *GUIManager::instance;
        co_await until([&] { return gui.panel(GUIState::MainMenu)->isActiveInScene(); });
        if (isPopup(page)) {
            co_await openPopup();
        } else {
            Ref<Object> panel = findObject(page, Hidden::Include);
            if (!panel) panel = clone(templateNamed("screens/" + page), gui.object);   // the game has no such page yet
            gui.open(panel);
        }
        object->destroy();
    }

    // The real one, unless it has nothing to say now and closes at once: then as its file lays it out.
    Task openPopup() {
        if (int popup = 0; enumNames<Popup>().find(page.substr(std::strlen("PopUp-")), popup)) {
            const Ref<PopUpBase> real = PopupManager::GetInstance()->ActivatePopUp<PopUpBase>(Popup(popup));
            co_await nextFrame();
            co_await nextFrame();
            if (real) co_return;
        }
        const Ref<Object> laidOut = clone(templateNamed("popups/" + page), findObject("Popups"));
        if (const Ref<PopUpBase> rules = laidOut->get<PopUpBase>())
            rules->setEnabled(false), rules->remove();   // else they would answer touches
        laidOut->setActive(true);
    }
};
COMPONENT(PageOpener);

}   // namespace

bool showPage(const std::string& name) {
    if (!templateNamed((isPopup(name) ? "popups/" : "screens/") + name)) return false;
    if (!option("saved")) ownABitOfEverything();   // else the player has what it says
    loadScene("Main");
    auto* opener = makeObject("PageOpener")->add<PageOpener>();
    opener->page = name;
    keepAcrossScenes(opener->object);
    return true;
}
