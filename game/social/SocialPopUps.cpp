#include "social/SocialPopUps.h"

COMPONENT(FacebookPopUp);
COMPONENT(FaceBookLogingGift);
