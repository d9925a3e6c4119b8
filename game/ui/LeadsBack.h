#pragma once

#include "engine.h"

// On simple pages and those that nobody can use yet; their back button and the back key lead to the menu,
// or to the results if a ride has just ended.
class LeadsBack : public Component {
public:
    MESSAGE(OnClick)();
    MESSAGE(OnButton_Back)() { OnClick(); }
    MESSAGE(OnButton_Play)();   // straight into the next ride
};
