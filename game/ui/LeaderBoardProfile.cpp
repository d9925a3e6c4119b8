#include "ui/LeaderBoardProfile.h"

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
    rankLabel->text = userData.rank == FBUserData::unranked ? "-" : std::to_string(userData.rank);
    showFace(*pic, userData);
    highlightedImage->setActive(userData.isPlayer);
    SetStyle(userData.rank - 1);
}

void LeaderBoardProfile::SetStyle(int i) {
    const bool ranked = rankLabel->text != "-" && scoreLabel->text != "-";
    const bool medal = ranked && i >= 0 && i < int(medalSpriteName.size());
    medalImage->setEnabled(medal);
    if (medal) medalImage->sprite = medalSpriteName[std::size_t(i)];
    rankLabel->setEnabled(!medal);
}
