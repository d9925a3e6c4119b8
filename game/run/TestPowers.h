#pragma once

#include "engine.h"

// Gives the hero power-ups at set times: --power "JetPack@3,HoverBoard@12". Those of the road he picks up as ever.
class TestPowers : public Component {
public:
    void onStart() override;

private:
    Task give(std::string name, double time);
};
