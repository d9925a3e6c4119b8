#pragma once

#include "store/StoreItem.h"
#include "store/VideoItem.h"
#include "ui/PopupManager.h"

// Too few coins or tokens. Coins can be had for tokens at once.
class InsufficientCurrencyPopup : public PopUpBase {
public:
    FIELD(Ref<Label>, labelPopupHeader);
    FIELD(Ref<Label>, labelInsufficientBy);
    FIELD(Ref<Sprite>, image);
    FIELD(std::vector<Ref<StoreItem>>, CoinItems);
    FIELD(Ref<VideoItem>, freeCoins);
    FIELD(Ref<VideoItem>, freeTokens);
    FIELD(Ref<Object>, transTokens);   // tells where tokens are found
    FIELD(Ref<Object>, toStore);       // from a page; a ride can't wait

    void onEnable() override;
    void onDisable() override { callbackTag.clear(); }
    MESSAGE(HideScreen)();       // brings back the revive offer if that led here
    MESSAGE(OnButton_Store)();   // and so does the store

private:
    void showMissing();
    void showCoinPacks();
    Price wanted;
};
