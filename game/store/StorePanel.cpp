#include "store/StorePanel.h"

#include "ads/PromotionalPopupManager.h"
#include "base/Balances.h"
#include "base/DataManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "store/CoinPacks.h"
#include "store/LikeReward.h"
#include "store/StoreData.h"
#include "store/UpgradeData.h"

#include <algorithm>

COMPONENT(StorePanel);

void StorePanel::onCreate() {
    instance = this;
    storeList->onMoved.add(this, &StorePanel::OnDragFinished);
    Balances::onChange.add(this, &StorePanel::refill);
}

void StorePanel::onEnable() {
    StoreData::instance->UpdateDate();
    UpgradeData::instance->ReadUpgradesXML();
    fill();
    startTask(open());
}

// The rows have their places at the end of the frame; its picture already shows the right shelf.
Task StorePanel::open() {
    co_await endOfFrame();
    ActivatePanel();
    for (const Shelf& shelf : shelves)
        if (shelf.section == _estore) storeList->setPosition(placeOf(shelf));
}

// Of the list, with this shelf at the top or as far up as it goes.
Vector2 StorePanel::placeOf(const Shelf& shelf) const {
    const float half = storeList->size.y / 2, above = storeList->margins.x, below = storeList->margins.y;
    const float first = roomOf(*shelf.rows).high.y + shelf.rows->localPosition().y;
    const float last = roomOf(*storeList->content()).low.y;
    return {0, std::min(half - above - first, below - half - last)};
}

void StorePanel::ActivatePanel() {
    for (const auto stage : {A_ShopStages::Upgrades, A_ShopStages::Store, A_ShopStages::Boosters})
        FirebaseAnalyticsManager::SendAnalyticEvent_ShopStage(stage);
    lead();
}

void StorePanel::lead() {
    for (const Shelf& shelf : shelves)
        if (shelf.section == _estore) light(shelf), storeList->springTo({placeOf(shelf), 0});
}

void StorePanel::light(const Shelf& shelf) {
    for (const Shelf& other : shelves) other.light->setActive(&other == &shelf);
}

// Lights the tab of what is seen, also while the list rolls on. The chosen shelf stays the chosen one.
void StorePanel::OnDragFinished() {
    if (storeList->isSpringing()) return;   // to a shelf whose tab is lit
    const auto distance = [&](const Shelf& shelf) { return std::abs(placeOf(shelf).y - storeList->position().y); };
    light(*std::ranges::min_element(shelves, {}, distance));
}

// A video may get ready while the player looks at the shelves.
void StorePanel::onFrame() {
    if (freeTokens->isOffered() != freeTokens->object->isActive()) refill();
}

// Rows may come and go above, and nothing moves under the player's finger. A list on its way to a shelf arrives there.
void StorePanel::refill() {
    if (!object->isActiveInScene()) return;
    const Object& below = *shelves.back().rows;
    const float before = below.localPosition().y;
    fill();
    for (const Shelf& shelf : shelves) shelf.rows->get<Table>()->reposition();
    storeList->content()->get<Table>()->reposition();
    storeList->setPosition(storeList->position() + Vector2(0, before - below.localPosition().y));
    if (storeList->isSpringing()) lead();
}

void StorePanel::fill() {
    freeTokens->show();
    showOffer();
    CoinPacks::show(coinPacks);
    like->setActive(LikeReward::isOffered());
    for (std::size_t i = 0; i < boosters.size(); ++i) {
        const PowerUpData& booster = StoreData::instance->powerUpData[i];
        boosters[i]->object->setActive(!booster.name.empty());
        boosters[i]->show(booster.name, booster.description, {booster.cost});
        boosters[i]->showOwned(StoreData::instance->stock(StoreRow(i)));
    }
    mysteryBox->show(Globals::GetText("UI_Reward_Box"), Globals::GetText("UI_Reward_Box_About"),
                     {StoreData::instance->mysteryBoxPrice});
    for (std::size_t i = 0; i < upgrades.size(); ++i) {
        UpgradeDataItem& upgrade = UpgradeData::instance->upgradeDataItem[i];
        upgrades[i]->object->setActive(!upgrade.name.empty());
        if (upgrade.name.empty()) continue;
        const int level = upgrade.getUpgradelevel();
        upgrades[i]->show(upgrade.name, upgrade.description, {upgrade.getCost()});
        upgrades[i]->showOwned(level);
        upgrades[i]->levels->show(level, upgrade.duration);
    }
}

void StorePanel::showOffer() {
    PromotionalPopupManager& offers = *PromotionalPopupManager::instance;
    const bool any = offers.CanShowOfferInStore();
    specialOffer->object->setActive(any);
    if (!any) return;
    const PromotionalOffer& offer = offers.finalOfferList.front();
    specialOffer->show(offer.name(), Globals::GetText("UI_Special_Offer"),
                       {offer.purchaseCost, currencyOf(offer.purchaseType)});
}
