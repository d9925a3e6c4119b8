#include "spare/AnimationEventReciever.h"

COMPONENT(AnimationEventReciever);

void AnimationEventReciever::PlayEvent(int i) {
    const SerializableEvent& event = events.at(std::size_t(i));
    event.listener->send(event.message);
}
