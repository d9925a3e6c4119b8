#include "ui/MainMenuPanel.h"

#include "ads/AdMonetizationVariables.h"
#include "ads/FreeSkinViaAdManager.h"
#include "ads/PromotionalPopupManager.h"
#include "ads/QxMoreGameManger.h"
#include "base/DataManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "heroes/HeroScreens.h"
#include "missions/MissionCompletePanel.h"
#include "missions/MissionManager.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "rewards/FreeCoinsMenuManager.h"
#include "rewards/MysteryBoxTimer.h"
#include "rewards/RewardPopup.h"
#include "rewards/RewardScreens.h"
#include "rewards/SpinWheel.h"
#include "run/GameManager.h"
#include "stage/stage.h"
#include "store/StoreScreens.h"
#include "ui/Buttons.h"
#include "ui/CoinFlight.h"
#include "ui/GUIManager.h"
#include "ui/LocalPushNotification.h"
#include "ui/PopupManager.h"
#include "ui/VideoOffer.h"

COMPONENT(MainMenuPanel);

using QxMoreGames::QxMoreGameManger;

namespace {

GUIManager& gui() { return *GUIManager::instance; }

// A word that lacks a single letter is worth coming back for.
void remindOfWord() {
    constexpr int id = 1002;
    LocalPushNotification& reminders = *LocalPushNotification::Instance();
    if (!DataManager::instance->isOneLetterMissing()) return reminders.CancelNotification(id);
    reminders.ScheduleLocalNoti_Message("Just a letter to victory! Complete the Word Hunt and unlock your rewards!",
                                        "Data For Developer Message", id, reminders.DailyChallenge_1WordPnsTime * 1000);
}

}   // namespace

void MainMenuPanel::onCreate() {
    instance = this;
    RewardPopup::OnRewardPopupClose.add(this, &MainMenuPanel::showFreeCoins);
    MenuBadges::missionsSeen = false;
    MenuBadges::wordSeen = !DataManager::instance->isOneLetterMissing();
}

void MainMenuPanel::onEnable() {
    MysteryBoxTimer::m_mysteryboxSource = MysteryBoxTimer::MysteryBoxSource::NONE;
    showForFirstRide(DataManager::instance->getTutorialState());
    showBadges();
    remindOfWord();
    if (!isPromotionShown && !DataManager::instance->getTutorialState()) startTask(showOffers());
}

// Once in each start, when all gifts have been handed over and have reached the balance. Whoever was greeted sees them
// on his next visit.
Task MainMenuPanel::showOffers() {
    co_await nextFrame();
    co_await until([] { return RewardScreens::isWelcomeBackCheck; });
    if (PopupManager::GetInstance()->blocks()) co_return;
    co_await until([] {
        return gui().isScreenFree() && CoinFlight::heldBack(Money::Coins) + CoinFlight::heldBack(Money::Tokens) == 0;
    });
    isPromotionShown = PromotionalPopupManager::instance->CanShowOffer();
    if (isPromotionShown)
        PromotionalPopupManager::instance->showOffers();
    else if (MoreGamesButton->isActive())
        QxMoreGameManger::instance->ShowMoreGamesOnLaunch();
}

// A newcomer sees how to ride, and nothing else.
void MainMenuPanel::showForFirstRide(bool firstRide) {
    for (const Object* group : object->children())
        for (Object* part : group->children()) part->setActive(!firstRide);
    Play->setActive(true);
    SettingsButton->setActive(true);
    LOGO->setActive(true);
    FTUE_text->setActive(firstRide);
    showFreeCoins();
    showOtherGames();
}

void MainMenuPanel::showOtherGames() {
    QxMoreGameManger& games = *QxMoreGameManger::instance;
    const bool ready = !DataManager::instance->getTutorialState() && games.bIsMoreGameInitilized();
    MoreGamesButton->setActive(ready && !games.GameInfoList.empty());
    MoreGamesNewBtn->setActive(ready && !games.GameInfoList_new.empty());
    MoreGamesNewBtn->child("Badge")->setActive(ready && games.CanGiveReward());
    if (Stage* stage = Stage::current(); stage && MoreGamesButton->isActive())
        MoreGamesButton->child("Picture")->get<Picture>()->setTexture(stage->texture(games.GetMoreGamePreviewImage()));
}

static bool offersFreeCoins() {
    return !DataManager::instance->getTutorialState() && hasVideo(AdMonetizationVariables::FREE_COINS);
}

// A video or a spin may become ready while the player looks at the menu.
void MainMenuPanel::onFrame() {
    CTASpinWheel->setActive(SpinWheelTimer::bIsFreeSpinAvail());
    if (FreeCoins->isActive() != offersFreeCoins()) showFreeCoins();
}

void MainMenuPanel::showFreeCoins() {
    const Reward& reward = FreeCoinsMenuManager::instance->CurrentReward();
    FreeCoins->setActive(offersFreeCoins());
    paint(*FreeCoins, reward.picture());
    FreeCoins->child("Amount")->get<Label>()->text = "+" + std::to_string(reward.amount);
}

void MainMenuPanel::showBadges() {
    CTAMissions->setActive(MissionManager::instance->hasMissions() && !MenuBadges::missionsSeen);
    CTAWordHunt->setActive(!MenuBadges::wordSeen);
    CTAMeSection->setActive(!MenuBadges::ridersSeen);
}

void MainMenuPanel::startRunFromMenu() {
    if (PopupManager::GetInstance()->blocks()) return;
    if (FreeSkinViaAdManager::instance->endsSoon()) return gui().message("INSUFFICIENTTIME");
    FirebaseAnalyticsManager::SendAnalyticEvent_HomeTap(A_HomeTap::Play);
    GameManager::instance->PlayGame();
    if (GameManager::instance->showTutorial) FirebaseAnalyticsManager::SendAnalyticEvent_tutorial_begin();
    gui().open(nullptr);
}

void MainMenuPanel::OnButton_Store() {
    FirebaseAnalyticsManager::SendAnalyticEvent_HomeTap(A_HomeTap::Shop);
    StoreScreens::instance->openStore(StorePanel::eStore::COINS);
}

void MainMenuPanel::OnButton_Settings() {
    gui().showGUI(GUIState::Settings);
    QxAnalyticsManager::SendEvent_RevoruMarvek("Main_Menu", "Settings");
    FirebaseAnalyticsManager::SendAnalyticEvent_HomeTap(A_HomeTap::Settings);
}

void MainMenuPanel::OnButton_Missions() {
    MissionCompletePanel::_Source = MissionCompletePanel::eSourceType::MAINMENU;
    gui().showGUI(GUIState::MissionComplete);
    FirebaseAnalyticsManager::SendAnalyticEvent_HomeTap(A_HomeTap::Missions);
}

void MainMenuPanel::OnButton_DailyChallenge() {
    gui().showGUI(GUIState::DailyChallenge);
    FirebaseAnalyticsManager::SendAnalyticEvent_HomeTap(A_HomeTap::DailyChallenge);
}

void MainMenuPanel::OnButton_FreeCoins() {
    offerVideo(AdMonetizationVariables::FREE_COINS);
    FirebaseAnalyticsManager::SendAnalyticEvent_HomeTap(A_HomeTap::WatchVideo);
}

void MainMenuPanel::OnButton_MoreGames() {
    QxMoreGameManger::instance->ShowMoreGames();
    FirebaseAnalyticsManager::SendAnalyticEvent_HomeTap(A_HomeTap::MoreGames);
}

void MainMenuPanel::OnButton_MoreGamesNew() {
    QxMoreGameManger::instance->ShowMoreGamesNew();
    FirebaseAnalyticsManager::SendAnalyticEvent_HomeTap(A_HomeTap::MoreGames);
}

void MainMenuPanel::OnButton_Leaderboard() { gui().showGUI(GUIState::GPGSPanelOpen); }
void MainMenuPanel::OnButton_Character() { HeroScreens::instance->OnButton_Wardrobe(); }

void MainMenuPanel::OnButton_Me() {
    MenuBadges::ridersSeen = true;
    HeroScreens::instance->OnButton_Garage();
    FirebaseAnalyticsManager::SendAnalyticEvent_HomeTap(A_HomeTap::Me);
}
