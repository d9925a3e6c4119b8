#pragma once

#include "widgets/widgets.h"

using namespace engine;

// A row that brings coins or hearts for a video.
class VideoItem : public Component {
public:
    FIELD(std::string, placement);
    FIELD(Ref<Sprite>, picture);
    FIELD(Ref<Label>, amount);

    bool isOffered() const;   // there is a video
    void show();              // if it is
    MESSAGE(OnButton_Watch)();
};
