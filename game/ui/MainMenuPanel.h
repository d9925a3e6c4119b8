#pragma once

#include "base/Saved.h"
#include "widgets/widgets.h"

// What the menu's badges call for until it was looked at.
struct MenuBadges {
    static inline Saved<bool> missionsSeen{"FreshLaunch"};
    static inline Saved<bool> wordSeen{"WordHuntCtaClicked"};
    static inline Saved<bool> ridersSeen{"FreeSkinCtaClicked"};
};

// The menu beside Marvek's house.
class MainMenuPanel : public Component {
public:
    STATIC(Ref<MainMenuPanel>, instance);

    FIELD(Ref<Object>, Play);
    FIELD(Ref<Object>, SettingsButton);
    FIELD(Ref<Object>, LOGO);
    FIELD(Ref<Object>, FTUE_text);   // greets a player who has never ridden
    FIELD(Ref<Object>, FreeCoins);
    FIELD(Ref<Object>, MystryBox);
    FIELD(Ref<Object>, MoreGamesButton);   // the maker's other games
    FIELD(Ref<Object>, MoreGamesNewBtn);
    FIELD(Ref<Object>, CTASpinWheel);   // badges, too
    FIELD(Ref<Object>, CTAMissions);
    FIELD(Ref<Object>, CTAWordHunt);
    FIELD(Ref<Object>, CTAMeSection);

    void onCreate() override;
    void onEnable() override;
    void onFrame() override;

    static void startRunFromMenu();   // unless a popup wants to be read first

    MESSAGE(OnButton_Play)() { startRunFromMenu(); }
    MESSAGE(OnButton_Store)();
    MESSAGE(OnButton_Settings)();
    MESSAGE(OnButton_Missions)();
    MESSAGE(OnButton_DailyChallenge)();
    MESSAGE(OnButton_FreeCoins)();
    MESSAGE(OnButton_MoreGames)();
    MESSAGE(OnButton_MoreGamesNew)();
    MESSAGE(OnButton_Leaderboard)();
    MESSAGE(OnButton_Character)();
    MESSAGE(OnButton_Me)();

private:
    void showForFirstRide(bool firstRide);
    void showFreeCoins();   // the offer changes when it was won
    void showOtherGames();
    void showBadges();
    Task showOffers();
    bool isPromotionShown = false;
};
