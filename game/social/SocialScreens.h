#pragma once

#include "engine.h"

using namespace engine;

// What friends, boards and the log-in bring to the screens of the game. Stands beside GUIManager.
class SocialScreens : public Component {
public:
    STATIC(Ref<SocialScreens>, instance);

    void onCreate() override { instance = this; }

    void showFacebookLoginScreen();   // there is no network to log in to yet
};
