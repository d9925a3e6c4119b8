#include "hud/OpponentPanel.h"

#include "run/DataManager.h"
#include "run/GameManager.h"
#include "social/LeaderBoardManager.h"
#include "social/NoLoginLeaderboardManager.h"
#include "ui/AudioManager.h"

COMPONENT(OpponentPanel);

void OpponentPanel::onEnable() {
    panel->setActive(false);
    overtaken->setActive(false);
}

void OpponentPanel::onFrame() {
    const GameManager& game = *GameManager::instance;
    if (!game.gameActive || DataManager::instance->getTutorialState()) return panel->setActive(false);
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

// The weakest who is still ahead.
void OpponentPanel::meetNext() {
    GameManager& game = *GameManager::instance;
    const auto town = NoLoginLeaderboardManager::Instance();
    game.playerIndex = town->GetNextFriend();
    const FBUserData* friendly = LeaderBoardManager::GetNextFriend(DataManager::instance->getScore(false));
    if (game.playerIndex >= 0) {
        const BotCount& next = town->bots[std::size_t(game.playerIndex)];
        if (!friendly || next.score < friendly->score) return show(next.name, next.score, next.img);
    }
    if (!friendly) return;
    game.playerIndex = std::max(game.playerIndex, 0);
    show(friendly->name, friendly->score, friendly->sprite);
}

void OpponentPanel::show(const std::string& name, int score, const std::string& face) {
    GameManager& game = *GameManager::instance;
    game.opponentScore = score;
    game.botName = name;
    game.FriendPic = FriendPic->sprite = face;
}

Task OpponentPanel::overtake() {
    overtaken->setActive(true);
    AudioManager::instance->playSoundEffect(SoundEffects::CheckPointSFX);
    co_await seconds(1.2);
    onEnable();
    meetNext();
}
