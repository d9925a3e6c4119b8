// Small components that layouts put beside their widgets.
#pragma once

#include "progression/FestivalsConfigData.h"
#include "ui/AudioManager.h"
#include "widgets/widgets.h"

// What a button sounds like.
class PanelInputButton : public Component {
public:
    FIELD(SoundEffects, inputSFX) = SoundEffects::ButtonPress;
    MESSAGE(OnClick)();
};

// On a popup or panel: the back key does what one of its buttons does.
class BackKey : public Component {
public:
    FIELD(std::string, message);
    MESSAGE(OnClick)() { object->send(message); }
};

struct DecorationObject {
    FIELD(Festival, festivalType);
    FIELD(std::vector<Ref<Object>>, decorations);
    FIELD(std::vector<Ref<Sprite>>, spritesToDisable);   // which the decorations replace
};

// Dresses a screen for the festival of the day.
class UIDecorationController : public Component {
public:
    FIELD(std::vector<DecorationObject>, decorationObjects);
    void onEnable() override;
};

// In a list or carousel: the nearer a child is to the middle, the larger it is.
class UIScaleOnCenter : public Component {
public:
    FIELD(Vector3, scaleIncreaseBy);
    FIELD(int, childsInvolved) = 2;   // on each side
    void onLateFrame() override;
};
