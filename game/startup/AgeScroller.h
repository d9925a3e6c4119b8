#pragma once

#include "base/Globals.h"
#include "startup/YearWheel.h"
#include "widgets/widgets.h"

#include <cmath>
#include <optional>

using namespace engine;

// Asks for the year of birth; the terms follow. The wheel turns with its two buttons and with
// the finger, and runs on when it is let go in motion.
class AgeScroller : public Component {
public:
    FIELD(int, minYear) = 1900;
    FIELD(int, minAge) = 1;
    FIELD(int, dashAfterAge) = 13;
    FIELD(std::vector<Ref<Label>>, cellTexts);   // five rows, the youngest year on top
    FIELD(float, rowHeight) = 150;
    FIELD(float, inActiveScale) = 0.62f;   // beside the middle
    FIELD(Ref<Object>, activeButton);
    FIELD(Ref<Object>, disabledButton);
    FIELD(Ref<Object>, terms);
    FIELD(float, scrollSpeed) = 10;
    FIELD(bool, webSync) = false;       // "----" stands where a server says that one is grown up
    FIELD(Call, OnMinorAgeSelection);   // takes over when a child has chosen

    void onCreate() override;
    void onFrame() override;

    MESSAGE(Up)() { speed = 0, Scroll(1); }
    MESSAGE(Down)() { speed = 0, Scroll(-1); }
    MESSAGE(OnScroll)(float way);
    MESSAGE(OnPress)(bool pressed);
    MESSAGE(OnDrag)(Vector2 way);
    MESSAGE(OnClick)();   // the touched year comes to the middle
    MESSAGE(SelectAge)();
    MESSAGE(OnBackKey)() { Globals::Toast("Toast_No_Back_Key"); }

private:
    void showWhatIsNext();
    void Scroll(int dir);
    void roll(float way);
    bool isRolling() const { return std::abs(speed) > 2 * rowHeight; }
    void showYears();
    void placeRows();

    std::optional<YearWheel> wheel;
    float away = 0;    // of the rows from their places
    float speed = 0;   // units a second, after a swipe
    bool held = false;
    float wandered = 0;   // the finger that holds it, in units
    float scrolled = 0;   // since the last year
};
