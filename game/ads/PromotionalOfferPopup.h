#pragma once

#include "ads/PromotionalPopupManager.h"
#include "ui/PopupManager.h"
#include "ui/PriceTag.h"
#include "widgets/widgets.h"

// The offers that are due, in a shop window: one after the other.
class PromotionalOfferPopup : public PopUpBase {
public:
    FIELD(Ref<Label>, labelTitle);
    FIELD(Ref<Label>, labelTimer);
    FIELD(Ref<Picture>, bgTexture);
    FIELD(Ref<Object>, goods);   // a place for each kind, with a picture and a number
    FIELD(Ref<PriceTag>, buyButton);
    FIELD(Ref<Label>, labelDiscount);
    FIELD(Ref<Label>, labelSlashPrice);   // what it cost before

    static bool sell(const PromotionalOffer& offer);   // false: nothing was bought

    void onCreate() override;
    void onEnable() override;
    void onFrame() override;
    MESSAGE(OnButton_Buy)();
    MESSAGE(OnButton_Close)();   // on to the next

private:
    void ShowOffer();
    void showBackground(const std::string& imageName);
    void HideScreen();
    const PromotionalOffer& offer() const;
    std::vector<PromotionalOffer> offers;
    int currentOfferIndex = 0;
};
