#include "social/SocialScreens.h"

#include "ui/GUIManager.h"

COMPONENT(SocialScreens);

void SocialScreens::showFacebookLoginScreen() { GUIManager::instance->message("No_Network_Connection"); }
