#include "hud/RevivePanel.h"

#include "ads/AdMonetizationVariables.h"
#include "ads/VideoRewards.h"
#include "base/Globals.h"
#include "base/Goods.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "store/StoreScreens.h"
#include "ui/AudioManager.h"
#include "ui/GUIManager.h"
#include "ui/LeaderBoardProfile.h"
#include "ui/TooEarly.h"
#include "ui/UIManager.h"
#include "ui/VideoOffer.h"

COMPONENT(RevivePanel);

using eRewardType = PowerUpDataManager::eRewardType;

// Where the ground has gone, the ride goes on beside it.
static void leaveWaterLane() {
    static constexpr struct {
        const char* obstacle;
        bool right;
        int lanes;
    } ways[] = {
        {"WaterDropRight", false, 1},
        {"WaterDropLeft", true, 1},
        {"WaterDropDoubleRight", false, 2},
        {"WaterDropDoubleLeft", true, 2},
    };
    for (const auto& way : ways)
        if (GameManager::instance->obstacleName.find(way.obstacle) != std::string::npos)
            for (int lane = 0; lane < way.lanes; ++lane) PlayerController::instance->changeSlots(way.right);
}

void RevivePanel::onEnable() {
    GameManager& game = *GameManager::instance;
    UIManager::Instance()->SetActiveBlackTilt(false);
    game.currReqTokens = game.reviveConfig.GetRequieredTokens(game.Revive_Used);
    chooseLayout();
    showOpponent();
    TooEarly::guard(0.5f);
}

// Tokens, a video, or either. Without a video only tokens remain, whatever the table says.
void RevivePanel::chooseLayout() {
    GameManager& game = *GameManager::instance;
    const bool video = hasVideo(AdMonetizationVariables::RETRY);
    const bool byAd = video && game.reviveConfig.IsAdRevive(game.Revive_Used), byTokens = game.currReqTokens > 0;
    if (video) game.currReward = game.reviveConfig.GetReward(game.Revive_Used);

    reviveButtonOnCenter->setActive(!byAd);
    WatchVideo->setActive(byAd && !byTokens);
    reviveADButton->setActive(byAd && byTokens);
    tokenCountCenter->text = tokenCountCenterADRevive->text = std::to_string(game.currReqTokens);
    if (byAd && byTokens)
        UpdateInfo(ImageCollectibleReviveADSprite, ImageCollectibleReviveADObj, bonusTextReviveAD);
    else if (byAd)
        UpdateInfo(ImageCollectibleSprite, ImageCollectbleObj, bonusText);
}

// What the video brings besides.
void RevivePanel::UpdateInfo(Sprite* Image, Object* Obj, Label* Text) {
    const eRewardType reward = GameManager::instance->currReward;
    const bool any = good(reward).stock;   // nothing else is given
    Obj->setActive(any);
    Text->object->setActive(any);
    if (!any) return;
    Image->sprite = good(reward).picture;
    Text->text = Globals::GetText(good(reward).gift);
    Image->get<ScaleTween>()->replay();
}

void RevivePanel::showOpponent() {
    const GameManager& game = *GameManager::instance;
    const int missing = game.opponent.score - DataManager::instance->getScore(false);
    const bool opponent = missing > 0 && missing * 10 <= game.opponent.score;   // the last tenth of the way
    botsData->setActive(opponent);
    descriptionText->text = Globals::GetText(opponent ? "CONTINUE?" : "SAVE ME!");
    botName->text = game.opponent.name + "!";
    showFace(*botImage, game.opponent);
}

void RevivePanel::onFrame() {
    beat();
    const int missing = GameManager::instance->opponent.score - DataManager::instance->getScore(false);
    botScore->text = Globals::GetText("POINTS TO BEATING", std::to_string(missing));
}

// Each second, and urgently at the end.
void RevivePanel::beat() {
    if (std::exchange(shownSeconds, Countdown->text) == Countdown->text) return;
    punchScale(Countdown->object, {0.25f, 0.25f, 0}, 0.25f);
    AudioManager::instance->playSoundEffect(SoundEffects::CounterTick);
    if (std::atoi(Countdown->text.c_str()) <= 2) Countdown->color = urgentColor;
}

void RevivePanel::OnButton_Revive() {
    GameManager& game = *GameManager::instance;
    const int missing = game.currReqTokens - DataManager::instance->GetReviveCount();
    if (missing > 0) return lookForTokens(missing);
    leaveWaterLane();
    game.ActivateRevive(false);
    ++game.Revive_Used;
    settings().set("ReviveUsed", settings().getInt("ReviveUsed") + 1);
}

// The offer returns when the player is back.
void RevivePanel::lookForTokens(int missing) {
    GameManager& game = *GameManager::instance;
    game.pauseGame(true, false, false);
    game.guiManager->ToggleRevivePanel(false);
    game.isReviveUsed = true;
    StoreScreens::instance->ShowInsufficientCurrencyPopup(InsufficientType::Tokens, missing, true);
}

void RevivePanel::OnButton_WatchVideo() {
    GameManager& game = *GameManager::instance;
    const eRewardType bonus = game.currReward;
    game.m_watchingRetryVideo = true;   // the time stands still
    const bool asked = offerVideo(AdMonetizationVariables::RETRY, [bonus](bool earned) {
        GameManager::instance->m_watchingRetryVideo = false;
        if (!earned) return;
        VideoRewards::ReleaseReward(bonus, 1);
        leaveWaterLane();
    });
    if (!asked) game.m_watchingRetryVideo = false;
}
