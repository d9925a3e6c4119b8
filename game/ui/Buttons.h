// What buttons of layouts do besides leading on.
#pragma once

#include "ui/AudioManager.h"

// Gives a button another look that stays, also when its page is shown again.
void paint(Object& button, const std::string& sprite);

// What a button sounds like. It may send a message of its own, too.
class PanelInputButton : public Component {
public:
    FIELD(Ref<Object>, inputTarget);   // none: the button itself
    FIELD(std::string, inputFunction);
    FIELD(SoundEffects, inputSFX) = SoundEffects::ButtonPress;
    MESSAGE(OnClick)();

private:
    virtual MessageValue argument() const { return object; }
};

// On a popup or panel: the back key does what one of its buttons does.
class BackKey : public Component {
public:
    FIELD(std::string, message);
    MESSAGE(OnClick)() { object->send(message); }
};
