#pragma once

#include "engine.h"
#include "widgets/widgets.h"

// A medal for the player's level. The achievement of the same name says for which.
class BadgePanel : public Component {
public:
    FIELD(Ref<Sprite>, medal);
    FIELD(Ref<Label>, title);
    FIELD(Ref<Label>, text);

    static bool award();   // the next one that is due, each once; false: there is none

    void onEnable() override;

private:
    STATIC(std::string, awarded);   // the achievement that goes with it
};
