#include "store/StoreData.h"

#include "base/DataManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "base/Goods.h"
#include "core/xml.h"
#include "heroes/SpecialPowerUpManager.h"
#include "rewards/RewardScreens.h"
#include "ui/Purchase.h"

#include <algorithm>

COMPONENT(StoreData);

void StoreData::onCreate() {
    instance = this;
    UpdateDate();
}

void StoreData::UpdateDate() {
    DataManager& data = *DataManager::instance;
    const std::string file = Globals::Catalogue("GD_PowerUp_ROW");
    pugi::xml_document document;
    parseXml(readFile(file), file, document);
    const auto rows = elementsNamed(document, "Power");
    if (rows.size() > powerUpData.size()) logError(file + " has rows that the game doesn't know");
    for (std::size_t i = 0; i < std::min(rows.size(), powerUpData.size()); ++i)
        powerUpData[i] = {.id = innerText(rows[i].child("Id")),
                          .name = innerText(rows[i].child("Name")),
                          .description = innerText(rows[i].child("Description")),
                          .cost = rows[i].child("Cost").text().as_int(),
                          .goal = rows[i].child("Goal").text().as_int(),
                          .drop = rows[i].child("Drop").text().as_float()};

    // Servers may change what rockets cost: their prices come with the rockets' own data.
    const SpecialPowerUpSaveData& rockets = SpecialPowerUpManager::instance->specialPowerUpData.data;
    powerUpData[std::size_t(StoreRow::HeadStart)].cost = rockets.headStartPrice;
    powerUpData[std::size_t(StoreRow::MegaHeadStart)].cost = rockets.megaHeadStartPrice;
    for (PowerUpData& booster : powerUpData) booster.cost = std::max(booster.cost, 0);

    data.SetHeadStartPowerupDistance(row(StoreRow::HeadStart).goal);
    data.SetMegaHeadStartPowerupDistance(row(StoreRow::MegaHeadStart).goal);
}

// --- Boosters ---

static constexpr struct {
    PowerUpTypes booster;
    const char* reason;
} sales[] = {
    {PowerUpTypes::HeadStart, "Store_HeadStart"},
    {PowerUpTypes::MegaHeadStart, "Store_MegaHeadStart"},
    {PowerUpTypes::ScoreBooster, "Store_ScoreBooster"},
    {PowerUpTypes::HoverBoard, "Store_HoverBoards"},
};

SavedCount& StoreData::stock(StoreRow booster) const {
    return DataManager::instance.get()->*good(sales[std::size_t(booster)].booster).stock;
}

bool StoreData::sell(StoreRow booster) {
    const auto& sale = sales[std::size_t(booster)];
    const int cost = row(booster).cost;
    if (!buy({cost}, sale.reason, [&] { ++stock(booster); })) return false;
    QxAnalyticsManager::SendEvent_RevoruMarvek("Single_Use", good(sale.booster).product, Flow::Sink, cost, Money::Coins,
                                               DataManager::instance->GetTotalCoins());
    return true;
}

void StoreData::sellMysteryBox() {
    DataManager& data = *DataManager::instance;
    const auto box = [&] { ++data.numOfMysteryBoxCollected, ++data.boughtMysteryBoxCount; };
    if (!buy({mysteryBoxPrice}, "Store_MysteryBox", box)) return;
    QxAnalyticsManager::SendEvent_RevoruMarvek("Single_Use", "SafeBox", Flow::Sink, mysteryBoxPrice, Money::Coins,
                                               data.GetTotalCoins());
    FirebaseAnalyticsManager::SendAnalyticsEvent_Gift_Box_Collected("Store");
    RewardScreens::instance->ShowBoughtBox();
}
