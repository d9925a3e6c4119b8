// Whoever taps about with an account can always go on, whatever the servers and the network answer.
#include "../server/Server.h"
#include "core/world.h"
#include "phone/Phone.h"
#include "plugins/core/QxMainThreadHelper.h"
#include "run/GameManager.h"
#include "social/LeaderBoardManager.h"
#include "ui/GUIManager.h"
#include "ui/PopupManager.h"
#include "widgets/interface.h"

#include <gtest/gtest.h>

namespace {

struct Answers {
    const char *server, *network;
};

void tapAbout(const Answers& answers, int touches) {
    double now = 0;
    Interface interface { "." };
    World world({.clocks = {.real = [&] { return now; }}, .onReport = [](const Report& report) {
                     if (report.severity == Severity::Error) ADD_FAILURE() << report.text;
                 }});
    std::string deployment = readFile("data/deployment.json");
    const std::string entry = R"("leaderboardServer": ")";
    deployment.insert(deployment.find(entry) + entry.size(), Server::url("", answers.server));
    world.addFile("data/deployment.json", deployment);
    for (const char* done : {"FirstTimeLaunch", "DiwaliRewardClaimed", "EULA_ACCEPTED"}) settings().set(done, 1);
    settings().set("tutorial", 0);
    settings().set("Age_Gate_User_Age", 30.f);
    Settings& phone = Phone::current().facts;
    phone.set("account", "1001 Mira");
    phone.set("logged in", "1001 Mira");
    phone.set("friends", "2001 Sela 4200, 2002 Toma 150");
    phone.set("account answers", answers.network);
    phone.set("answers", "yes");
    QxMainThreadHelper::CreateInstance();
    world.loadScene("Main");
    LeaderBoardManager::instance->patience = 0.2;

    const auto wait = [&](int frames) {
        while (frames-- > 0) now += World::frameLength, interface.step(World::frameLength), world.step();
    };
    Random random(11);
    int looks = 0;
    for (int touch = 0; touch < touches; ++touch) {
        const GUIManager& gui = *GUIManager::instance;
        if (touch % 20 == 0 && gui.panel(GUIState::MainMenu)->isActive())
            GUIManager::instance->showGUI(GUIState::GPGSPanelOpen);
        looks += gui.panel(GUIState::GPGSPanelOpen)->isActive();
        if (random.range(0, 20) == 0)
            interface.back();
        else
            interface.touches.tap({float(random.range(0, 720)), float(random.range(0, 1280))});
        wait(20);
        ASSERT_FALSE(testing::Test::HasFailure()) << "touch " << touch;
    }
    EXPECT_GT(looks, touches / 50);
    EXPECT_GT(GameManager::TotalGamesPlayed, 1);
    world.quit();
}

TEST(Taps, NeverBlockTheGame) {
    for (const Answers& answers :
         {Answers{"", ""}, {"silent", ""}, {"error", "error"}, {"garbage", "empty"}, {"", "silence"}})
        tapAbout(answers, 10000);
}

}   // namespace
