#include "startup/StartSounds.h"

#include "base/Saved.h"
#include "widgets/widgets.h"

COMPONENT(StartSounds);

void StartSounds::onCreate() {
    object->add<Listener>()->gain = 2.9f;   // as in the game
    for (SoundSource* source : object->getAllInChildren<SoundSource>(Hidden::Include))
        source->mute = !Saved<bool>{source == music ? "music" : "sfx", true};
}

void StartSounds::onStart() {
    if (const auto tap = get<SoundSource>())
        for (Button* button : object->getAllInChildren<Button>(Hidden::Include))
            button->clicked.add(tap.get(), &SoundSource::play);
}
