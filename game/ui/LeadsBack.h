#pragma once

#include "engine.h"

// On a page: its back button and the back key lead to where it was opened.
class LeadsBack : public Component {
public:
    static void back();   // unless a popup wants to be read first

    MESSAGE(OnClick)() { back(); }
    MESSAGE(OnButton_Back)() { back(); }
};
