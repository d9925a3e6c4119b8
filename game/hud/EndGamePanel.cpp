#include "hud/EndGamePanel.h"

#include "ads/AdMonetizationVariables.h"
#include "base/DataManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "hud/TopLeftPanel.h"
#include "missions/MissionCompletePanel.h"
#include "missions/MissionManager.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "run/GameManager.h"
#include "social/FacebookSDKManager.h"
#include "social/LeaderBoardProfile.h"
#include "social/NoLoginLeaderboardManager.h"
#include "social/SocialScreens.h"
#include "store/StoreScreens.h"
#include "ui/AudioManager.h"
#include "ui/CountUp.h"
#include "ui/GUIClickEventReceiver.h"
#include "ui/GUIManager.h"
#include "ui/MainMenuPanel.h"
#include "ui/MessagePopUps.h"
#include "ui/PopupManager.h"
#include "ui/VideoOffer.h"

#include <algorithm>

COMPONENT(EndGamePanel);

static constexpr int maxMultiplier = 30;

static void reportRun() {
    const DataManager& data = *DataManager::instance;
    const std::vector<std::string> figures = {std::to_string(data.getScore(false)),
                                              std::to_string(data.GetReviveCount()),
                                              "",
                                              QxAnalyticsManager::LastCollidedObstacleName,
                                              std::to_string(data.GetActiveDailyChallengePickedUpWord().size()),
                                              std::to_string(GameManager::TotalGamesPlayed)};
    QxAnalyticsManager::SendEvent_RevoruMarvek("Run_Complete", std::to_string(data.GetProgressionLevel() + 1),
                                               Flow::Source, data.levelCoins, Money::Coins, data.GetTotalCoins(),
                                               figures);
}

void EndGamePanel::onEnable() {
    GameManager& game = *GameManager::instance;
    DataManager& data = *DataManager::instance;
    PopupManager::GetInstance()->ClosePopup<PopUpMissionNotification>();
    if (std::exchange(game.isBossFightActive, false)) {
        TopLeftPanel::instance->EnableBossfightExclusions(true);
        FirebaseAnalyticsManager::SendAnalyticsEvent_Boss_Fight_End(A_BossFightStatus::Failed);
    }
    FirebaseAnalyticsManager::SendAnalyticsEvent_Run_Complete();
    AudioManager::instance->ResetTriggerZone();

    CurrentCoins->text = std::to_string(data.GetTotalCoins());
    CurrentPremiumCoins->text = std::to_string(data.GetReviveCount());
    wonTokens->setActive(data.levelCurrency > 0);
    celebration->setActive(false);
    Highscore->setActive(data.isHighScore);
    toBeat->setActive(!data.isHighScore);
    toBeat->child("Number")->get<Label>()->text = std::to_string(data.getHighScore());
    multiplierLabel->text = "x" + std::to_string(std::clamp(data.GetProgressionLevel() + 2, 0, maxMultiplier));
    if (std::exchange(countedRun, data.RunNumber) != data.RunNumber) {
        FreeCoinCount = 0;
        reportRun();
        countResults();
        startTask(bankCoins());
        startTask(celebrate());
    }
    showBanner();
    showInvitation();
    startTask(DoubleRewardCheck());
    showNeighbours();
    FacebookSDKManager::OnLoginSucceded.add(this, &EndGamePanel::OnLoginSuccess);
    FacebookSDKManager::OnLogout.add(this, &EndGamePanel::OnLogout);
}

void EndGamePanel::onDisable() {
    FacebookSDKManager::OnLoginSucceded.remove(this, &EndGamePanel::OnLoginSuccess);
    FacebookSDKManager::OnLogout.remove(this, &EndGamePanel::OnLogout);
    for (Object* row : leaderboardGrid->children()) row->destroy();
    for (Object* coin : flight->children()) coin->destroy();
}

void EndGamePanel::countResults() {
    for (const auto& result : results) result->get<ResultCount>()->setEnabled(true);
}

// When the score has been counted.
Task EndGamePanel::celebrate() {
    co_await seconds(1);
    if (!DataManager::instance->isHighScore) co_return;
    celebration->setActive(true);
    AudioManager::instance->playSoundEffect(SoundEffects::BossFightRewardSFX);
}

// The balance already holds them; it shows them as they arrive.
Task EndGamePanel::bankCoins() {
    const int balance = DataManager::instance->GetTotalCoins(), won = DataManager::instance->levelCoins;
    const int coins = std::min(won, mostFlyingCoins);
    if (coins <= 0) co_return;
    CurrentCoins->text = std::to_string(balance - won);
    co_await seconds(1);
    for (int coin = 1; coin <= coins; ++coin) {
        startTask(bankCoin(balance - won + won * coin / coins));
        co_await seconds(0.07);
    }
}

Task EndGamePanel::bankCoin(int balance) {
    const Ref<Object> coin = clone(flyingCoin, flight), counter = CurrentCoins->object->parent()->child("Icon");
    coin->setPosition(wonCoins->position());
    moveTo(coin, flight->toLocal(counter->position()), 0.45f, Ease::In);
    co_await seconds(0.45);
    coin->destroy();
    CurrentCoins->text = std::to_string(balance);
    AudioManager::instance->playSoundEffect(SoundEffects::NanCollected);
}

// --- Rewards for videos ---

void EndGamePanel::showBanner() {
    const VideoMoney reward = videoMoney(AdMonetizationVariables::RESULT_SCREEN_REWARD_BANNER);
    BannerPanel->setActive(reward.amount > 0 && hasVideo(AdMonetizationVariables::RESULT_SCREEN_REWARD_BANNER));
    BannerSprite->sprite = reward.tokens ? "shop_revive" : "coins_chest";
    BannerAmount->text = "+" + std::to_string(reward.amount);
}

// A frame later, when the run's coins are in the balance.
Task EndGamePanel::DoubleRewardCheck() {
    co_await nextFrame();
    const int limit = std::max(Globals::RemoteNumber("Free2XCount", 1), 0);
    DoubleCoin->setActive(DataManager::instance->levelCoins != 0 && FreeCoinCount < limit &&
                          hasVideo(AdMonetizationVariables::COIN_MULTIPLIER));
}

void EndGamePanel::OnButton_DoubleReward() { offerVideo(AdMonetizationVariables::COIN_MULTIPLIER); }

void EndGamePanel::OnWatchADButton() { offerVideo(AdMonetizationVariables::RESULT_SCREEN_REWARD_BANNER); }

void EndGamePanel::showDoubledReward() {
    ++FreeCoinCount;
    DoubleCoin->setActive(false);
    countResults();
    CoinUpdate();
    TokenUpdate();
}

void EndGamePanel::CoinUpdate() { restartTask(CoinUpdateAnimation()); }

void EndGamePanel::TokenUpdate() { restartTask(TokenUpdateAnimation()); }

Task EndGamePanel::CoinUpdateAnimation() { co_await countTo(CurrentCoins, DataManager::instance->GetTotalCoins()); }

Task EndGamePanel::TokenUpdateAnimation() {
    co_await countTo(CurrentPremiumCoins, DataManager::instance->GetReviveCount());
}

// --- Friends ---

void EndGamePanel::showInvitation() {
    const bool reachable = app().online && FacebookSDKManager::IsThere();
    InviteFriends_btn->setActive(reachable && !FacebookSDKManager::IsSessionValid());
    share->setActive(reachable);
}

void EndGamePanel::showNeighbours() {
    for (Object* row : leaderboardGrid->children()) row->destroy();
    float below = 0;
    for (const FBUserData& one : NoLoginLeaderboardManager::Instance()->aroundPlayer(neighboursShown)) {
        const Ref<Object> row = clone(Friends_gameObject, leaderboardGrid);
        row->setLocalPosition({0, -below, 0});
        row->get<LeaderBoardProfile>()->InitializeProfile(one);
        below += rowHeight;
    }
}

void EndGamePanel::OnLoginSuccess(const std::string&) { InviteFriends_btn->setActive(false); }

void EndGamePanel::OnLogout() { showInvitation(); }

void EndGamePanel::OnButton_FacebookLogin() {
    SocialScreens::instance->ShowFacebookPopUp(eFacebookLoginSource::END_SCREEN);
}

void EndGamePanel::OnButton_FacebookShare() {
    SocialScreens::instance->share(
        Globals::GetText("UI_Share_Score", std::to_string(DataManager::instance->getHighScore())));
}

// --- Ways on ---

void EndGamePanel::OnButton_Play() { GameManager::instance->restartGame(true); }

void EndGamePanel::OnButton_MainMenu() {
    if (DataManager::instance->isOneLetterMissing()) MenuBadges::wordSeen = false;
    if (PopupManager::GetInstance()->blocks()) return;
    AudioManager::instance->playSoundEffect(SoundEffects::ButtonBack);
    GameManager::instance->backToMainMenu(false);
}

void EndGamePanel::OnButton_Store() {
    StoreScreens::instance->openStore(StorePanel::eStore::UPGRADE, GUIState::EndGame);
}

// To the missions, which raise it.
void EndGamePanel::OnMutiplerButton() {
    MissionCompletePanel::_Source = MissionCompletePanel::eSourceType::MAINMENU;
    GUIManager::instance->showGUI(GUIState::MissionComplete);
    QxAnalyticsManager::SendEvent_RevoruMarvek("End_Game", "Missions");
}
