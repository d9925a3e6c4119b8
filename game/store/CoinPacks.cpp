#include "store/CoinPacks.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "plugins/online/PricingPlugin.h"
#include "store/StoreScreens.h"
#include "ui/GUIManager.h"

#include <algorithm>

namespace {

struct Pack {
    const char* item;   // of the price table
    const char *spent, *earned, *reported;
};

constexpr Pack packs[] = {
    {"STACK_OF_COINS", "Shop_BunchOfCoins", "IAP_PouchofCoin", "StackOfCoins"},
    {"PILE_OF_COINS", "Shop_HeapOfCoins", "IAP_PotofCoin", "PileOfCoins"},
    {"CHEST_OF_COINS", "Shop_ChestOfCoins", "IAP_BarrelofCoin", "ChestOfCoins"},
};

struct Offer {
    int tokens = 0, coins = 0;
    bool isWhole() const { return tokens > 0 && coins > 0; }
};

// The table comes from a server: a pack that is missing there, costs nothing or holds nothing isn't sold.
Offer offerOf(const Pack& pack) {
    const auto item = PricingPlugin::GetItem(pack.item);
    if (!item) return {};
    return {item->GetPrice_Int(CurrencyPricingTool::Gems), item->GetPrice_Int(CurrencyPricingTool::Coins)};
}

// The rows stand one below the other; the price table says in which order.
void arrange(std::vector<std::pair<int, Object*>> rows) {
    std::size_t place = rows.front().second->siblingIndex();
    for (const auto& [order, row] : rows) place = std::min(place, row->siblingIndex());
    std::ranges::stable_sort(rows, {}, &std::pair<int, Object*>::first);
    for (const auto& [order, row] : rows) row->setSiblingIndex(place++);
}

}   // namespace

void CoinPacks::show(const std::vector<Ref<StoreItem>>& rows) {
    std::vector<std::pair<int, Object*>> places;
    for (std::size_t i = 0; i < rows.size(); ++i) {
        const Offer offer = offerOf(packs[i]);
        const auto item = PricingPlugin::GetItem(packs[i].item);
        places.push_back({item ? item->itemOrder : 0, rows[i]->object});
        rows[i]->showDiscount(item && item->IsOnDiscount() ? item->Discount() : "");
        rows[i]->object->setActive(offer.isWhole());
        rows[i]->show(std::to_string(offer.coins), rows[i]->info->text, {offer.tokens, Money::Tokens});
        rows[i]->showOwned(0);
    }
    arrange(std::move(places));
}

void CoinPacks::sell(CoinPack which) {
    const Pack& pack = packs[std::size_t(which)];
    const Offer offer = offerOf(pack);
    GUIManager& gui = *GUIManager::instance;
    StoreScreens::instance->HideInsufficientCurrencyPopup();   // it may have led here; too few hearts open it anew
    if (!offer.isWhole()) return gui.message("UI_Not_For_Sale");
    DataManager& data = *DataManager::instance;
    if (!buy({offer.tokens, Money::Tokens}, pack.spent, [&] { data.adjustTotalCoins(offer.coins, pack.earned); }))
        return;
    QxAnalyticsManager::SendEvent_RevoruMarvek("Store", pack.reported, Flow::Sink, offer.tokens, Money::Tokens,
                                               data.GetReviveCount());
    QxAnalyticsManager::SendEvent_RevoruMarvek("Store", pack.reported, Flow::Source, offer.coins, Money::Coins,
                                               data.GetTotalCoins());
    gui.message("Purchase_Successful");
}
