#include "startup/StartSounds.h"

#include "base/Saved.h"
#include "sound/sound.h"
#include "widgets/widgets.h"

COMPONENT(StartSounds);

void StartSounds::onCreate() { object->add<Listener>()->setEnabled(Saved<bool>{"sfx", true}); }

void StartSounds::onStart() {
    if (const auto tap = get<SoundSource>())
        for (Button* button : object->getAllInChildren<Button>(Hidden::Include))
            button->clicked.add(tap.get(), &SoundSource::play);
}
