#pragma once

#include "startup/YearWheel.h"
#include "widgets/widgets.h"

#include <optional>

using namespace engine;

// Asks for the year of birth, and covers the terms until there is one.
class AgeScroller : public Component {
public:
    FIELD(int, minAge) = 1;
    FIELD(int, dashAfterAge) = 13;
    FIELD(std::vector<Ref<Label>>, cellTexts);   // five rows, the youngest year on top
    FIELD(Ref<Object>, rows);                    // moves with the wheel
    FIELD(float, rowHeight) = 150;
    FIELD(Ref<Object>, activeButton);
    FIELD(Ref<Object>, disabledButton);
    FIELD(float, scrollSpeed) = 10;

    void onCreate() override;
    void onFrame() override;

    MESSAGE(Up)() { Scroll(1); }
    MESSAGE(Down)() { Scroll(-1); }
    MESSAGE(SelectAge)();

private:
    void Scroll(int dir);
    void showYears();
    void followFinger();

    std::optional<YearWheel> wheel;
    float away = 0;   // of the rows from their places
    float held = 0;   // where a finger has them, none: 0
};
