// The last scene before the game.
#pragma once

#include "widgets/widgets.h"

using namespace engine;

class LoadMainSceneFromSplash : public Component {
public:
    FIELD(float, time) = 0;   // seconds; a tap ends them
    void onCreate() override;
    void onStart() override;

private:
    Task LoadNextScene();
};
