#pragma once

#include "social/FBUserData.h"
#include "widgets/widgets.h"

using namespace engine;

// A row of a board.
class LeaderBoardProfile : public Component {
public:
    FIELD(Ref<Label>, nameLabel);
    FIELD(Ref<Label>, scoreLabel);
    FIELD(Ref<Label>, rankLabel);
    FIELD(Ref<Picture>, pic);
    FIELD(Ref<Sprite>, face);   // of the townspeople, who have no picture
    FIELD(Ref<Sprite>, medalImage);
    FIELD(std::vector<std::string>, medalSpriteName);   // of the first ranks, in place of the number
    FIELD(Ref<Object>, highlightedImage);

    void InitializeProfile(const FBUserData& userData);
};

// The board of the town, opened where the player stands.
class LeaderBoardPanel : public Component {
public:
    FIELD(Ref<ScrollView>, list);
    FIELD(Ref<Object>, profileObject);   // a row
    FIELD(float, offset) = 144;          // from one to the next
    FIELD(Ref<Object>, invite);          // friends, in place of the cup, once somebody is logged in
    FIELD(Ref<Object>, cup);

    void onEnable() override;
    void onDisable() override;

private:
    Task lookForPlayer(float below);
};
