#pragma once

#include "engine.h"
#include "widgets/widgets.h"

using namespace engine;

// Cheers in the moment in which a ride becomes the player's best so far.
class NewBest : public Component {
public:
    STATIC(Ref<NewBest>, instance);

    FIELD(Ref<Object>, moment);   // light and a line, for a moment
    FIELD(Ref<Label>, line);
    FIELD(float, shownFor) = 2.2f;

    void onCreate() override { instance = this; }
    void onEnable() override { moment->setActive(false); }
    void onFrame() override;

    static void cheer(const std::string& textId);   // confetti, a fanfare and that line

private:
    Task show(std::string textId);
    bool cheered = false;
};
