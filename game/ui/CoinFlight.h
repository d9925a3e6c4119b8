#pragma once

#include "ui/Purchase.h"
#include "widgets/widgets.h"

#include <map>

using namespace engine;

// What the player has just been given flies to his balance, as soon as he sees it, unless he rides on first.
// It is in the balance already, but counters leave out what has yet to fly there.
class CoinFlight : public Component {
public:
    STATIC(Event<>, onHeldBack);   // more or less than before

    static void hold(Price won);
    static void release(Object* from = nullptr, double after = 0);   // sends it all, else from the middle; in seconds
    static int heldBack(Money currency) { return held[currency]; }

    FIELD(Ref<Object>, coin);
    FIELD(int, coins) = 10;   // at most

    void onCreate() override { instance = this; }

private:
    STATIC(Ref<CoinFlight>, instance);
    using Held = std::map<Money, int>;
    STATIC(Held, held);
    Task send(double after);
    Task flyTo(Ref<Object> counter, Price share);
    Ref<Object> start;
};
