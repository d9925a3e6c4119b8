#include "store/StoreEventListener.h"

#include "ads/PromotionalPopupManager.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "rewards/RewardScreens.h"
#include "store/CoinPacks.h"
#include "store/LikeReward.h"
#include "store/StoreData.h"
#include "store/StoreScreens.h"
#include "ui/AudioManager.h"

#include <unordered_map>

COMPONENT(StoreEventListener);

// A type without a line only sounds.
static const std::unordered_map<StoreEventType, void (*)()> actions = {
    {StoreEventType::BuyHeadStart, [] { StoreData::instance->sell(StoreRow::HeadStart); }},
    {StoreEventType::BuyMegaHeadStart, [] { StoreData::instance->sell(StoreRow::MegaHeadStart); }},
    {StoreEventType::BuyScoreBooster, [] { StoreData::instance->sell(StoreRow::ScoreBooster); }},
    {StoreEventType::BuyHoverBoards, [] { StoreData::instance->sell(StoreRow::HoverBoard); }},
    {StoreEventType::BuyPouchofCoin, [] { CoinPacks::sell(CoinPack::Pouch); }},
    {StoreEventType::BuyPotofCoin, [] { CoinPacks::sell(CoinPack::Pot); }},
    {StoreEventType::BuyBarrelofCoin, [] { CoinPacks::sell(CoinPack::Barrel); }},
    {StoreEventType::BuyMysteryBox, [] { StoreData::instance->sellMysteryBox(); }},
    {StoreEventType::ViewMysteryBoxPrice,
     [] {
         RewardScreens::instance->ShowMysteryBoxRewardPanel();
         QxAnalyticsManager::SendEvent_RevoruMarvek("Safe_Box", "Click_View");
     }},
    {StoreEventType::BuySpecialPack, [] { PromotionalPopupManager::instance->buyOffer(); }},
    {StoreEventType::ShowSpecialPackPopup, [] { PromotionalPopupManager::instance->showOffers(); }},
    {StoreEventType::FacebookLike, [] { LikeReward::claim(); }},
    {StoreEventType::RealMoney_Panel, [] { StoreScreens::instance->openStore(StorePanel::eStore::COINS); }},
};

void StoreEventListener::OnClick() {
    if (const auto action = actions.find(clickType); action != actions.end()) action->second();
    AudioManager::instance->playSoundEffect(SoundEffects::ButtonPress);
}
