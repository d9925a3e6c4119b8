#pragma once

#include "base/MBSingleton.h"
#include "widgets/widgets.h"

// Owns the black tilt: the dark ground behind popups and over the street.
class UIManager : public MBSingleton<UIManager> {
public:
    FIELD(Ref<Sprite>, Blacktilt);
    FIELD(int, belowPanels) = -1;   // orders of its root
    FIELD(int, overPanels) = 4;

    void SetActiveBlackTilt(bool active);
    void SetBlackTiltDepth(int a);   // above 0: over the panels, too
};
