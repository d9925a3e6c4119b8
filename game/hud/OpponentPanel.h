#pragma once

#include "widgets/widgets.h"

using namespace engine;

// The next to overtake, a friend or one of the townspeople, comes into sight when few points are missing.
class OpponentPanel : public Component {
public:
    FIELD(Ref<Object>, panel);
    FIELD(Ref<Label>, FriendScore);   // points that are missing
    FIELD(Ref<Object>, FriendPic);
    FIELD(Ref<Object>, overtaken);   // a tick, for a moment
    FIELD(int, sight) = 60;          // points

    void onEnable() override;
    void onFrame() override;

private:
    void meetNext();
    Task overtake();
    TaskRef overtaking;
};
