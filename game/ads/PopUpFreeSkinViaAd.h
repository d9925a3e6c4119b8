#pragma once

#include "ads/FreeSkinViaAdManager.h"
#include "ui/PopupManager.h"
#include "widgets/widgets.h"

// Tells that riders and bicycles can be had for a day, by one of them.
class PopUpFreeSkinViaAd : public PopUpBase {
public:
    FIELD(Ref<Sprite>, picture);
    FIELD(Ref<Label>, freeSkinText);
    FIELD(Ref<Label>, videos);

    void onEnable() override;
    MESSAGE(GoBtn)();

private:
    FreeSkinViaAdManager::Skin skin;
};
