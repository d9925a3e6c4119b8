#pragma once

#include "widgets/widgets.h"

using namespace engine;

// A medal for his level: bronze for the 25th, then every 25 a better one.
class BadgePanel : public Component {
public:
    FIELD(Ref<Sprite>, medal);
    FIELD(Ref<Label>, title);
    FIELD(Ref<Label>, text);

    // The next one that is due; each is awarded once. False: there is none.
    static bool award(int level);

    void onEnable() override;

private:
    STATIC(std::string, awarded);   // the achievement that goes with it
};
