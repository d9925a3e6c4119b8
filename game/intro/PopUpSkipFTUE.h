#pragma once

#include "ui/PopupManager.h"
#include "widgets/widgets.h"

class PopUpSkipFTUE : public PopUpBase {
public:
    MESSAGE(OnClick_Yes)();
    MESSAGE(OnClick_No)();   // back to the lesson

private:
    static void SkipChunk();
};
