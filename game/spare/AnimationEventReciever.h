#pragma once

#include "engine.h"

using namespace engine;

struct SerializableEvent {
    FIELD(std::string, name);
    FIELD(Ref<Object>, listener);
    FIELD(std::string, message);
};

// A clip calls only its own object. Beside the animation, this passes a call on to others: {"12": "PlayEvent 0"}.
class AnimationEventReciever : public Component {
public:
    FIELD(std::vector<SerializableEvent>, events);

    MESSAGE(PlayEvent)(int i);
};
