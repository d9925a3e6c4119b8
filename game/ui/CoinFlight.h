#pragma once

#include "widgets/widgets.h"

using namespace engine;

// Coins that the player has just been given fly to his balance, where the page in front shows it.
class CoinFlight : public Component {
public:
    static void start();   // once no popup hides the page

    FIELD(Ref<Object>, coin);
    FIELD(int, coins) = 10;

    void onCreate() override { instance = this; }

private:
    STATIC(Ref<CoinFlight>, instance);
    Task send();
    Task flyTo(Ref<Object> counter);
};
