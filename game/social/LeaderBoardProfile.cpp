#include "social/LeaderBoardProfile.h"

COMPONENT(LeaderBoardProfile);

void showFace(const Object& place, const FBUserData& one) {
    const auto drawn = place.get<Sprite>();
    drawn->sprite = one.sprite;
    drawn->setEnabled(!one.profile_pic);
    const auto picture = place.get<Picture>();
    picture->setTexture(one.profile_pic);
    picture->setEnabled(one.profile_pic != nullptr);
}

void LeaderBoardProfile::InitializeProfile(const FBUserData& userData) {
    nameLabel->text = userData.name;
    scoreLabel->text = userData.score > 0 ? std::to_string(userData.score) : "-";
    const bool medal = userData.rank >= 1 && userData.rank <= int(medalSpriteName.size());
    if (medal)
        rankLabel->text = "";
    else
        rankLabel->text = userData.rank == FBUserData::unranked ? "-" : std::to_string(userData.rank);
    medalImage->setEnabled(medal);
    if (medal) medalImage->sprite = medalSpriteName[std::size_t(userData.rank - 1)];
    showFace(*pic, userData);
    highlightedImage->setActive(userData.isPlayer);
}
