// Whoever taps about with an account can always go on, whatever the boards' server and the network answer.
#include "Menu.h"
#include "run/GameManager.h"

namespace {

void tapAbout(const char* fault, const char* luck) {
    std::filesystem::remove(Menu::saved);
    Menu menu(fault);
    Phone::current().facts.set("account answers", luck);
    menu.boards().patience = 0.2;
    Random random(11);
    int looks = 0;
    for (int touch = 0; touch < 10000; ++touch) {
        const GUIManager& gui = *GUIManager::instance;
        if (touch % 20 == 0 && gui.panel(GUIState::MainMenu)->isActive())
            GUIManager::instance->showGUI(GUIState::GPGSPanelOpen);
        looks += gui.panel(GUIState::GPGSPanelOpen)->isActive();
        if (random.range(0, 20) == 0)
            menu.interface.back();
        else
            menu.interface.touches.tap({float(random.range(0, 720)), float(random.range(0, 1280))});
        menu.wait(0.34);
        ASSERT_FALSE(testing::Test::HasFailure()) << fault << luck << " touch " << touch;
    }
    EXPECT_GT(looks, 100);
    EXPECT_GT(GameManager::TotalGamesPlayed, 10);
}

}   // namespace

TEST(BoardTaps, NeverBlockTheGame) {
    tapAbout("", ""), tapAbout("silent", ""), tapAbout("error", "error"), tapAbout("garbage", "empty"),
        tapAbout("", "silence");
}
