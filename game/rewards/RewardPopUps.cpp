#include "rewards/RewardPopUps.h"

COMPONENT(WelcomeBackPopUp);
COMPONENT(PopUpMysteryBoxTimer);
COMPONENT(MysteryBoxRewardPanel);
COMPONENT(PopUpDailyChallengeNotification);
