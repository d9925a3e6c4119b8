#pragma once

#include "engine.h"

using namespace engine;

// The first scene: starts the services and shows the maker's name, while what comes next is being loaded.
class QxPermissionPlugin : public Component {
public:
    static constexpr const char* startPicture = "boot_bg_image.jpg";

    FIELD(Ref<Object>, texturesHolder);   // the logos; none: on at once
    FIELD(float, logoTime) = 2.2f;        // seconds, for somebody new; a tap ends them
    FIELD(float, laterLogoTime) = 0.3f;   // for everybody else

    void onCreate() override;
    void onStart() override;
    void onAppPause(bool paused) override;

    STATIC(Ref<SceneLoad>, game);   // is being made ready

    static void startServices();   // nobody waits for what they answer

private:
    Task LogoDelay();
};
