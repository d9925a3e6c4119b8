#pragma once

#include "widgets/widgets.h"

using namespace engine;

// The next to overtake, a friend or one of the townspeople: small at first, larger when few points are missing.
class OpponentPanel : public Component {
public:
    FIELD(Ref<Object>, panel);
    FIELD(Ref<Label>, FriendScore);   // points that are missing
    FIELD(Ref<Label>, botName);
    FIELD(Ref<Object>, FriendPic);
    FIELD(Ref<Object>, overtaken);   // a tick, for a moment
    FIELD(int, sight) = 60;          // points; from there on he is large
    FIELD(float, smallness) = 0.72f;

    void onEnable() override;
    void onFrame() override;

private:
    void meetNext();
    void comeNearer(int missing);
    Task overtake();
    TaskRef overtaking;
};
