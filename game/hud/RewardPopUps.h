// Popups that hand something over, and those that say when there will be more.
#pragma once

#include "hud/PopupManager.h"
#include "widgets/widgets.h"

class LevelUpPopup : public PopUpBase {};
class WelcomeBackPopUp : public PopUpBase {};
class PopUpMysteryBoxTimer : public PopUpBase {};    // when the next reward box is free
class MysteryBoxRewardPanel : public PopUpBase {};   // what a reward box may hold
class FreeFaceBookRewardy : public PopUpBase {};

enum class CharacterType;

// A token of a rider was found.
class CharacterTokenNotification : public PopUpBase {
public:
    STATIC(CharacterType, CollectedCharToken) = CharacterType{};

    FIELD(Ref<Sprite>, picture);
    FIELD(Ref<Label>, titleDesc);

    void onEnable() override;
};
