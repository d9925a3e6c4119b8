#include "hud/OpponentPanel.h"

#include "base/DataManager.h"
#include "run/GameManager.h"
#include "social/LeaderBoardManager.h"
#include "social/NoLoginLeaderboardManager.h"
#include "ui/AudioManager.h"
#include "ui/LeaderBoardProfile.h"

#include <algorithm>

COMPONENT(OpponentPanel);

void OpponentPanel::onEnable() {
    panel->setActive(false);
    overtaken->setActive(false);
    GameManager::instance->opponent = {};
}

void OpponentPanel::onFrame() {
    const GameManager& game = *GameManager::instance;
    if (!game.gameActive || DataManager::instance->getTutorialState()) return panel->setActive(false);
    if (overtaking) return;
    const int missing = game.opponent.score - DataManager::instance->getScore(false);
    if (missing < 0 && panel->isActive())
        overtaking = startTask(overtake());
    else if (missing < 0)
        meetNext();
    else
        comeNearer(missing);
    FriendScore->text = std::to_string(std::max(missing, 0));
}

void OpponentPanel::comeNearer(int missing) {
    const bool begins = !panel->isActive();
    panel->setActive(GameManager::instance->opponent.score > 0);
    const float size = missing <= sight ? 1 : smallness, now = begins ? size : panel->localScale().x;
    panel->setLocalScale(Vector3(moveTowards(now, size, frameTime())));
}

// The weakest who is still ahead: a friend or one of the townspeople, and when nobody is left, he himself on his best
// day.
void OpponentPanel::meetNext() {
    DataManager& data = *DataManager::instance;
    const auto town = NoLoginLeaderboardManager::Instance();
    std::vector<FBUserData> ahead;
    if (const int next = town->GetNextFriend(); next >= 0) ahead.push_back(town->bots[std::size_t(next)].row());
    if (const FBUserData* next = LeaderBoardManager::GetNextFriend(data.getScore(false))) {
        const auto& friends = LeaderBoardManager::FacebookFriendDataList;   // best first
        ahead.push_back(*next);
        data.SetBeatTotalFriendsCount(int(friends.data() + friends.size() - next));
    }
    if (ahead.empty() && data.getHighScore() > data.getScore(false)) ahead.push_back(town->player());
    const auto next = std::ranges::min_element(ahead, {}, &FBUserData::score);
    FBUserData& opponent = GameManager::instance->opponent;
    opponent = next == ahead.end() ? FBUserData() : *next;
    botName->text = opponent.name;
    showFace(*FriendPic, opponent);
}

Task OpponentPanel::overtake() {
    overtaken->setActive(true);
    AudioManager::instance->playSoundEffect(SoundEffects::CheckPointSFX);
    co_await seconds(1.2);
    onEnable();
}
