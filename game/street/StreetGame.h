#pragma once

#include "app/run.h"
#include "engine.h"
#include "sound/sound.h"
#include "widgets/label.h"

using namespace engine;

class StreetRider;

// What holds the ride together: swipes, pause, coins, music.
class StreetGame : public Component {
public:
    STATIC(Ref<StreetGame>, instance);

    FIELD(Ref<StreetRider>, player);
    FIELD(Ref<Label>, coinLabel);
    FIELD(Ref<SoundSource>, music);
    FIELD(Ref<SoundSource>, pauseMusic);

    bool gamePaused = false;
    Event<bool> onPauseGame;

    void onCreate() override { instance = this; }
    void onFrame() override;
    void onAppFocus(bool focused) override;
    void onAppQuit() override;

    MESSAGE(OnPauseButton)() { pauseGame(!gamePaused); }
    void pauseGame(bool paused);
    void addCoin();

private:
    int coins = 0;
    Vector2 touchStart;
    bool swiped = false;
};
