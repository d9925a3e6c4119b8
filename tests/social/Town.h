// The whole game on a phone with an account: Mira, who has two friends. The phone answers for her.
#pragma once

#include "tests/OnlineGame.h"

#include "base/DataManager.h"
#include "phone/Phone.h"
#include "run/GameManager.h"
#include "social/FacebookSDKManager.h"
#include "social/SocialManager.h"
#include "social/SocialScreens.h"
#include "ui/GUIClickEventReceiver.h"
#include "ui/GUIManager.h"
#include "ui/MessagePopUps.h"

struct Facts {
    const char *answers = "yes", *luck = "", *friends = "2001 Sela 4200, 2002 Toma 1500", *account = "1001 Mira";
    float age = 30;
    std::string challenge = {};   // its server
    std::string prices = {};      // the table, if not the game's own
    std::string addresses = "{}";
};

struct Town : OnlineGame {
    explicit Town(const Facts& facts = {}) : OnlineGame(facts.addresses, {.settingsFile = folder / "settings.json"}) {
        deploy("challengeServer", facts.challenge);
        if (!facts.prices.empty())
            world.addFile("data/VelmoraGamesData/pricing_tool_data/pricing_data_android.txt", facts.prices);
        set(facts);
        settings().set("Age_Gate_User_Age", facts.age);
        open();
    }

    static void set(const Facts& facts) {
        Settings& phone = Phone::current().facts;
        phone.set("answers", facts.answers), phone.set("account answers", facts.luck);
        phone.set("friends", facts.friends), phone.set("account", facts.account);
    }
    static void forgetAll() {
        for (const auto& entry : std::filesystem::directory_iterator(folder)) std::filesystem::remove_all(entry);
    }
    static std::string posts() { return Util::ReadFile(folder / "phone/shared/posts.txt"); }
};

inline int coins() { return DataManager::instance->GetTotalCoins(); }
inline SocialScreens& screens() { return *SocialScreens::instance; }
