// Components that a scene may name although they do nothing, or hardly anything.
#pragma once

#include "widgets/widgets.h"

using namespace engine;

class QxInitManager : public Component {};
class GoogleAnalyticCall : public Component {};
class SplashDelay : public Component {};
class StoreManager : public Component {};
class TutorialManager : public Component {};
class MovingObstacleTrigger : public Component {};
class CoinMagnetTrigger : public Component {};   // the layer CoinMagnet draws the coins
class Full_DressSelect : public Component {};

// Tells others how long a finger holds it.
class HoldableButton : public Component {
public:
    FIELD(Call, OnButtonHold);
    FIELD(Call, OnButtonReleased);

    MESSAGE(OnPress)(bool pressed) { (pressed ? OnButtonHold : OnButtonReleased).send(object); }
};
