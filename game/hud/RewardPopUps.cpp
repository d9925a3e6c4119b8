#include "hud/RewardPopUps.h"

COMPONENT(LevelUpPopup);
COMPONENT(WelcomeBackPopUp);
COMPONENT(PopUpMysteryBoxTimer);
COMPONENT(MysteryBoxRewardPanel);
COMPONENT(FreeFaceBookRewardy);
COMPONENT(CharacterTokenNotification);
