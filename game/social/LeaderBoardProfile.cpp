#include "social/LeaderBoardProfile.h"

#include "social/FacebookSDKManager.h"
#include "social/LeaderBoardManager.h"
#include "social/NoLoginLeaderboardManager.h"

COMPONENT(LeaderBoardProfile);
COMPONENT(LeaderBoardPanel);

void LeaderBoardProfile::InitializeProfile(const FBUserData& userData) {
    nameLabel->text = userData.name;
    scoreLabel->text = userData.score > 0 ? std::to_string(userData.score) : "-";
    const bool medal = userData.rank >= 1 && userData.rank <= int(medalSpriteName.size());
    rankLabel->text = medal ? "" : std::to_string(userData.rank);
    medalImage->setEnabled(medal);
    if (medal) medalImage->sprite = medalSpriteName[std::size_t(userData.rank - 1)];
    pic->setTexture(userData.profile_pic);
    pic->setEnabled(userData.profile_pic != nullptr);
    face->sprite = userData.sprite;
    face->setEnabled(!userData.sprite.empty());
    highlightedImage->setActive(userData.isPlayer);
}

void LeaderBoardPanel::onEnable() {
    const bool friends = FacebookSDKManager::IsSessionValid() && !LeaderBoardManager::FacebookFriendDataList.empty();
    invite->setActive(friends), cup->setActive(!friends);
    float below = 0, player = 0;
    for (const FBUserData& one : NoLoginLeaderboardManager::Instance()->BotRank()) {
        const Ref<Object> row = clone(profileObject, list->content());
        row->setLocalPosition({0, -below, 0});
        row->get<LeaderBoardProfile>()->InitializeProfile(one);
        if (one.isPlayer) player = below;
        below += offset;
    }
    startTask(lookForPlayer(player));
}

// From the best down to him.
Task LeaderBoardPanel::lookForPlayer(float below) {
    co_await seconds(0.5);
    const float start = list->position().y, way = std::max(below - list->size.y / 2, 0.f);
    list->springTo({0, start + way, 0}, 4);
}

void LeaderBoardPanel::onDisable() {
    for (Object* row : list->content()->children()) row->destroy();
}
