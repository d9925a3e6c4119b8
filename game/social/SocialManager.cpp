#include "social/SocialManager.h"

COMPONENT(SocialManager);
