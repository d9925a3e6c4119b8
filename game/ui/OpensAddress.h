#pragma once

#include "engine.h"

using namespace engine;

// Stands on a button that leads to a page in the browser. Without an address there is no button.
class OpensAddress : public Component {
public:
    FIELD(std::string, address);   // its name in data/deployment.json

    void onEnable() override;
    MESSAGE(OnClick)();
};
