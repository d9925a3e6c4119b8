// The whole game on the phone of Mira, who has three friends and a best score of 500. The boards' server does
// something wrong, or there is none.
#pragma once

#include "tests/OnlineGame.h"

#include "base/DataManager.h"
#include "phone/Phone.h"
#include "social/LeaderBoardManager.h"
#include "social/LeaderBoardPanel.h"
#include "ui/GUIManager.h"

struct Menu : OnlineGame {
    static inline const std::string noServer = "none";
    static inline const std::filesystem::path saved = folder / "settings.json";

    explicit Menu(const std::string& fault = "", const char* account = "1001 Mira", float age = 30)
        : OnlineGame("{}", {.settingsFile = saved}) {
        deploy("leaderboardServer", fault == noServer ? "" : Server::url("", fault));
        for (const char* done : {"FirstTimeLaunch", "FbClaim"}) settings().set(done, 1);
        for (const char* score : {"HighScore", "UnsubmittedHighScore"})
            if (!settings().has(score)) settings().set(score, "500");
        settings().set("Age_Gate_User_Age", age);
        Settings& phone = Phone::current().facts;
        phone.set("account", account), phone.set("logged in", account), phone.set("answers", "yes");
        phone.set("friends", "2001 Sela 4200, 2002 Toma 150, 2003 Ruko 30");
        Server::log();
        world.loadScene("Main");
        if (fault == "silent") boards().patience = boards().patienceForPictures = 0.5;
    }

    static LeaderBoardManager& boards() { return *LeaderBoardManager::instance; }
    static DataManager& data() { return *DataManager::instance; }
    static LeaderBoardPanel& panel() {
        return *GUIManager::instance->panel(GUIState::GPGSPanelOpen)->get<LeaderBoardPanel>();
    }

    void openBoard() {
        wait(1);
        GUIManager::instance->showGUI(GUIState::GPGSPanelOpen);
        play([&] { return !boards().fetchingFriendList; });
    }
};
