// What the town's festival lets the hero collect: a whole set of pots carries him through the air, one of sweets is paid.
#include "hud/TopLeftPanel.h"

#include "base/DataManager.h"
#include "run/GameManager.h"
#include "ui/AudioManager.h"

#include <algorithm>

namespace {

constexpr float shownAfterwards = 1.5f;   // seconds

struct Collection {
    bool ofPots;
    int collected, target;
    float fillDuration;

    int inThisSet() const { return (collected - 1) % target + 1; }
};

Collection collection() {
    GameManager& game = *GameManager::instance;
    const FestivalSaveData& festival = game.festivalsConfig.data;
    switch (game.activeFestival) {
        case Festival::None: return {};
        case Festival::Janmasthami:
        case Festival::Santa:
            return {true, game.maktiCollected(), festival.matkiData.collectionTarget, festival.matkiData.fillDuration};
        default:
            return {false, game.modakCollected(), festival.modakData.collectionTarget, festival.modakData.fillDuration};
    }
}

}   // namespace

// When a ride begins, and after a pause. A whole set has had its reward.
void TopLeftPanel::showFillLevel() {
    const Collection festival = collection();
    fillHolder->setActive(false);
    if (festival.target > 0 && festival.collected % festival.target > 0) startTask(FestLevelUpdate());
}

void TopLeftPanel::AnimateFillLevel() {
    const Collection festival = collection();
    if (festival.target < 1 || festival.collected < 1) return;
    const bool isWhole = festival.inThisSet() == festival.target;
    stopTask<&TopLeftPanel::FestLevelUpdate>();
    fillHolder->setActive(false);
    if (isWhole && festival.ofPots) return GameManager::instance->activatePowerUp(PowerUpTypes::Matki, true);
    startTask(FestLevelUpdate());
    if (isWhole) paySet();
}

void TopLeftPanel::paySet() {
    const int reward = GameManager::instance->festivalsConfig.data.modakData.rewardAmount;
    DataManager::instance->addToCoins(reward);
    AudioManager::instance->playSoundEffect(SoundEffects::Collectable_Token);
    showReward(reward);
}

// Fills by one, and leaves again.
Task TopLeftPanel::FestLevelUpdate() {
    const Collection festival = collection();
    const int full = festival.inThisSet();
    festImage->sprite = festival.ofPots ? "4xCoin" : "sweet";
    collectionLabel->text = std::to_string(full) + "/" + std::to_string(festival.target);
    fillHolder->setActive(true);
    for (float time = 0; time < festival.fillDuration + shownAfterwards; co_await nextFrame()) {
        if (GameManager::instance->_gamePaused) continue;
        time += frameTime();
        const float step = std::clamp(time / std::max(festival.fillDuration, 0.01f), 0.0f, 1.0f);
        festFillBar->fillAmount = (float(full) - 1 + step * (2 - step)) / float(festival.target);
    }
    fillHolder->setActive(false);
}
