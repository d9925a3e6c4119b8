#pragma once

#include "ui/PopupManager.h"

// A set is finished: in the middle of a pause.
class LevelUpPopup : public PopUpBase {};

// How missions work.
class PopUpMissionInfo : public PopUpBase {
public:
    MESSAGE(CloseThisPopup)();
};
