// What may move on a picture while something loads.
#pragma once

#include "engine.h"
#include "widgets/widgets.h"

using namespace engine;

// A picture story behind which the game loads; a tap goes on. None of our scenes has one.
class MoviePlayer : public Component {
public:
    FIELD(Ref<Object>, nextButton);
    FIELD(Ref<Object>, loadingPanelNaan);   // turns after the tap

    void onStart() override;
    void onFrame() override;

private:
    Task leave();
    Ref<SceneLoad> game;   // comes after the tap
    bool bStoryBoardFinished = false;
};

// Every three seconds another tip.
class LoadingBar : public Component {
public:
    void onStart() override;

private:
    Task Loading();
};

// Two pictures in turn.
class LoadingAnim : public Component {
public:
    FIELD(Ref<Sprite>, _LoadingImage);
    void onEnable() override;

private:
    Task AnimateTextures();
};
