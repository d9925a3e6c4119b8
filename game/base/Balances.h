#pragma once

#include "engine.h"

// Says once a frame that a balance or a stock of the saved game isn't what it was, whoever has changed it, or that
// other prices have come. Whatever shows one of these listens.
class Balances : public engine::Component {
public:
    STATIC(engine::Event<>, onChange);
    STATIC(bool, arePricesNew) = false;

    void onFrame() override;

private:
    std::array<int, 11> known{};   // to those who listen
};
