#pragma once

#include "ui/Purchase.h"
#include "widgets/widgets.h"

using namespace engine;

// What the player has just been given flies to his balance, as soon as he sees it, unless he rides on first.
class CoinFlight : public Component {
public:
    // What a card hands over is in the balance already, but counters show it only when it has flown there.
    static void hold(Price won, Object* from = nullptr);   // null: the middle
    static void release(float wait = 0);                   // seconds
    static int heldBack(Money currency);

    FIELD(Ref<Object>, coin);
    FIELD(int, coins) = 10;   // at most

    void onCreate() override { instance = this; }

private:
    STATIC(Ref<CoinFlight>, instance);
    STATIC(Price, held);
    STATIC(Ref<Object>, origin);
    Task send(float wait);
    Task flyTo(Ref<Object> counter, int left);
};
