#pragma once

#include "engine.h"

using namespace engine;

// Turns widgets round for a language that is read from right to left. Neither of ours is.
class arabicBackBtn : public Component {
public:
    FIELD(std::vector<Ref<Object>>, Game_Objects);

    MESSAGE(ArabicPositionSetting)() { mirror(true); }
    MESSAGE(EnglishPositionSetting)() { mirror(false); }

private:
    void mirror(bool rightToLeft);
    bool mirrored = false;
};
