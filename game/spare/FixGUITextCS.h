#pragma once

#include "engine.h"

using namespace engine;

// Keeps the label beside it in the player's language, with two texts of its own.
class FixGUITextCS : public Component {
public:
    FIELD(std::string, English_Text);
    FIELD(std::string, Arabic_text);
    void onEnable() override;
};
