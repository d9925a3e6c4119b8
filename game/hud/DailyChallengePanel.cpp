#include "hud/DailyChallengePanel.h"

COMPONENT(DailyRewardSubPanel);
COMPONENT(DailyChallengePanel);
