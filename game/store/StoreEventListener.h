#pragma once

#include "engine.h"

// What a button of the store does. Layouts and saved lists know the numbers.
enum class StoreEventType {
    FacebookLike = 1,
    BuyMegaHeadStart = 4,
    BuyHeadStart = 5,
    BuyScoreBooster = 7,
    BuyPouchofCoin = 12,
    BuyPotofCoin = 13,
    BuyBarrelofCoin = 14,
    BuyMysteryBox = 15,
    ViewMysteryBoxPrice = 16,
    RealMoney_Panel = 23,
    None = 24,
    BuyHoverBoards = 30,
    BuySpecialPack = 32,
    ShowSpecialPackPopup = 33,
};

// Stands on the rows of the store.
class StoreEventListener : public Component {
public:
    FIELD(StoreEventType, clickType) = StoreEventType::None;
    MESSAGE(OnClick)();
};
