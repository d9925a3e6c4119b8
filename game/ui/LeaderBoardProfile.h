#pragma once

#include "base/FBUserData.h"
#include "widgets/widgets.h"

using namespace engine;

// His own picture or, as long as there is none, the drawn one. The place has a Sprite and a Picture.
void showFace(const Object& place, const FBUserData& one);

// A row of a board.
class LeaderBoardProfile : public Component {
public:
    FIELD(Ref<Label>, nameLabel);
    FIELD(Ref<Label>, scoreLabel);
    FIELD(Ref<Label>, rankLabel);
    FIELD(Ref<Object>, pic);
    FIELD(Ref<Sprite>, medalImage);
    FIELD(std::vector<std::string>, medalSpriteName);   // of the first ranks, in place of the number
    FIELD(Ref<Object>, highlightedImage);

    void InitializeProfile(const FBUserData& userData);
    void SetStyle(int i);   // as the row at this place: the first three have medals in place of the rank
};
