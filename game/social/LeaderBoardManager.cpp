#include "social/LeaderBoardManager.h"

COMPONENT(LeaderBoardManager);
