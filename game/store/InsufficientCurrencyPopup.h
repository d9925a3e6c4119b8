#pragma once

#include "ui/PopupManager.h"
#include "widgets/widgets.h"

// Too few coins or tokens.
class InsufficientCurrencyPopup : public PopUpBase {
public:
    FIELD(Ref<Label>, labelPopupHeader);
    FIELD(Ref<Label>, labelInsufficientBy);
    FIELD(Ref<Sprite>, image);

    void onEnable() override;
    void onDisable() override { callbackTag.clear(); }
    MESSAGE(HideScreen)();   // brings back the revive offer if that led here
};
