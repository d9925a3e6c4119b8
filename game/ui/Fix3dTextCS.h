#pragma once

#include "widgets/widgets.h"

using namespace engine;

// Keeps the label beside it in the player's language, by an id of the text table.
class Fix3dTextCS : public Component {
public:
    FIELD(std::string, LabelID);
    FIELD(std::string, text);   // what a label whose id the table lacks shows instead of its own words

    void onEnable() override { TextFixer(LabelID); }
    void TextFixer(const std::string& id);
};
