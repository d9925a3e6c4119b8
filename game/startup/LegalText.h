#pragma once

#include "engine.h"

using namespace engine;

// A page of the law in the player's language, data/legal/NAME_en.txt, and links to where more of it stands.
class LegalText : public Component {
public:
    FIELD(std::string, file);
    void onEnable() override;
};
