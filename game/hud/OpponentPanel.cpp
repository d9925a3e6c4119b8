#include "hud/OpponentPanel.h"

#include "run/DataManager.h"
#include "run/GameManager.h"
#include "social/FacebookSDKManager.h"
#include "social/NoLoginLeaderboardManager.h"
#include "ui/AudioManager.h"

COMPONENT(OpponentPanel);

void OpponentPanel::onEnable() {
    panel->setActive(false);
    overtaken->setActive(false);
}

void OpponentPanel::onFrame() {
    const GameManager& game = *GameManager::instance;
    if (!game.gameActive || DataManager::instance->getTutorialState() || FacebookSDKManager::IsPlayerLoggedIn())
        return panel->setActive(false);
    if (overtaking) return;
    const int missing = game.opponentScore - DataManager::instance->getScore(false);
    if (missing < 0 && panel->isActive())
        overtaking = startTask(overtake());
    else if (missing < 0)
        meetNext();
    else
        panel->setActive(game.playerIndex >= 0 && missing <= sight);
    FriendScore->text = std::to_string(std::max(missing, 0));
}

void OpponentPanel::meetNext() {
    GameManager& game = *GameManager::instance;
    const auto town = NoLoginLeaderboardManager::Instance();
    game.playerIndex = town->GetNextFriend();
    if (game.playerIndex < 0) return;
    const BotCount& next = town->bots[std::size_t(game.playerIndex)];
    game.opponentScore = next.score;
    game.botName = next.name;
    game.FriendPic = FriendPic->sprite = next.img;
}

Task OpponentPanel::overtake() {
    overtaken->setActive(true);
    AudioManager::instance->playSoundEffect(SoundEffects::CheckPointSFX);
    co_await seconds(1.2);
    onEnable();
    meetNext();
}
