#include "store/HeadStartPopup.h"

#include "ads/AdMonetizationVariables.h"
#include "base/Globals.h"
#include "hud/InGameRightPanel.h"
#include "run/GameManager.h"
#include "store/StoreData.h"
#include "store/StoreScreens.h"
#include "ui/VideoOffer.h"

COMPONENT(HeadStartPopup);

void HeadStartPopup::setSource(bool headStart, bool megaHeadStart, bool scoreBooster) {
    fromHeadstart = headStart, fromMegaHeadstart = megaHeadStart, fromScoreBooster = scoreBooster;
}

namespace {

struct Booster {
    StoreRow row;
    SpecialPowerUpTypes flight;   // none: double points
    const char *title, *picture, *toast;
};

const Booster& asked() {
    static constexpr Booster boosters[] = {
        {StoreRow::HeadStart, SpecialPowerUpTypes::HeadStart, "HeadstartPopup", "Headstart", "Toast_Headstart"},
        {StoreRow::MegaHeadStart, SpecialPowerUpTypes::MegaHeadStart, "MegaHeadstartPopup", "Megaheadstart",
         "Toast_Megaheadstart"},
        {StoreRow::ScoreBooster, SpecialPowerUpTypes::None, "ScoreBoosterPopup", "shop_Scorebooster",
         "Toast_Scorebooster"},
    };
    return boosters[HeadStartPopup::fromHeadstart ? 0 : HeadStartPopup::fromMegaHeadstart ? 1 : 2];
}

}   // namespace

void HeadStartPopup::onEnable() {
    GameManager::instance->pauseGame(true, false, false);
    titleText->text = Globals::GetText(asked().title);
    use->text = StoreData::instance->row(asked().row).description;
    image->sprite = asked().picture;
    video->setActive(hasVideo(AdMonetizationVariables::INSUFFICIENT_HEADSTART));
    price->show({StoreData::instance->row(asked().row).cost});
}

void HeadStartPopup::WatchBtn() {
    offerVideo(AdMonetizationVariables::INSUFFICIENT_HEADSTART, [self = Ref<HeadStartPopup>(this)](bool earned) {
        if (earned && self) self->start();
    });
}

void HeadStartPopup::start() {
    const Booster& booster = asked();
    CloseBtn();
    InGameRightPanel::instance->startBooster(booster.flight);
    Globals::Toast(booster.toast);
}

// Bought for the stock and used from there at once.
void HeadStartPopup::BuyBtn() {
    if (!StoreData::instance->sell(asked().row)) return;
    StoreData::instance->stock(asked().row) -= 1;
    start();
}

void HeadStartPopup::CloseBtn() {
    GameManager::instance->pauseGame(false, false, false);
    StoreScreens::instance->HideHeadstartPopup();
}
