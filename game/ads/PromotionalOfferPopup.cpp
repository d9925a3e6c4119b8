#include "ads/PromotionalOfferPopup.h"

#include "ads/FreeSkinViaAdManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/Goods.h"
#include "base/Utility.h"
#include "core/world.h"
#include "ui/GUIManager.h"
#include "ui/Purchase.h"
#include "ui/Reward.h"

#include <filesystem>

COMPONENT(PromotionalOfferPopup);

namespace {

PromotionalPopupManager& manager() { return *PromotionalPopupManager::instance; }

struct Goods {
    int PromotionalOffer::*count;
    Reward::Type type;
    const char* reportedAs;
};

constexpr Goods allGoods[] = {
    {&PromotionalOffer::premiumCurrencyQty, Reward::Type::PREMIUM_CURRENCY, "Token_Rewad"},
    {&PromotionalOffer::grindCurrencyQty, Reward::Type::COINS, "Coin_Rewad"},
    {&PromotionalOffer::headstartQty, Reward::Type::HEADSTART, "HeadStart"},
    {&PromotionalOffer::megaHeadstartQty, Reward::Type::MEGAHEADSTART, "MegaHeadStart"},
    {&PromotionalOffer::scoreBooster, Reward::Type::SCORE_BOOSTER, "ScoreBooster"},
    {&PromotionalOffer::magnetQty, Reward::Type::COIN_MAGNET, "Magnet"},
    {&PromotionalOffer::shieldQty, Reward::Type::SHIELD, "Shield"},
    {&PromotionalOffer::speedQty, Reward::Type::SPEEDBOOST, "SpeedBoost"},
    {&PromotionalOffer::doubleCoinQty, Reward::Type::COIN_DOUBLER, "CoinDoubler"},
};

// Hands everything over, and says what it was.
Value::Record give(const PromotionalOffer& offer) {
    CharacterManager& riders = *CharacterManager::instance;
    Value::Record given;
    if (offer.rewardCharacter != CharacterType::NONE) {
        riders.SetCharacterUnlocked(offer.rewardCharacter);
        given.push_back({"Character", std::string(nameOf(offer.rewardCharacter))});
    }
    if (offer.rewardBike != BikeType::NONE) {
        riders.SetBikeUnlocked(offer.rewardBike);
        given.push_back({"Bike", std::string(nameOf(offer.rewardBike))});
    }
    for (const Goods& one : allGoods)
        if (const int count = offer.*one.count; count > 0) {
            Reward{one.type, count}.give("");
            given.push_back({one.reportedAs, count});
        }
    return given;
}

}   // namespace

// The store behind the window looks for offers anew, again and again.
void PromotionalOfferPopup::onCreate() { offers = manager().finalOfferList; }

const PromotionalOffer& PromotionalOfferPopup::offer() const { return offers.at(std::size_t(currentOfferIndex)); }

void PromotionalOfferPopup::onEnable() {
    if (offers.empty()) return ClosePopup();
    ShowOffer();
}

void PromotionalOfferPopup::ShowOffer() {
    const PromotionalOffer& now = offer();
    labelTitle->text = now.name();
    labelDiscount->text = now.discount;
    labelDiscount->object->parent()->setActive(!now.discount.empty());
    labelSlashPrice->text = now.slashPrice;
    labelSlashPrice->object->setActive(!now.slashPrice.empty());
    buyButton->show({now.purchaseCost, currencyOf(now.purchaseType)});

    showBackground(now.imageName);

    std::size_t place = 0;
    const auto& places = goods->children();
    const auto lay = [&](const std::string& sprite, const std::string& words) {
        if (place >= places.size()) return;
        Object& one = *places[place++];
        one.setActive(true);
        one.child("Picture")->get<Sprite>()->sprite = sprite;
        one.child("Text")->get<Label>()->text = words;
    };
    if (now.rewardCharacter != CharacterType::NONE)
        lay("face_" + CharacterManager::pictureName(now.rewardCharacter), "");
    if (now.rewardBike != BikeType::NONE) lay("bike_" + std::to_string(int(now.rewardBike) + 1), "");
    for (const Goods& one : allGoods)
        if (now.*one.count > 0) lay(good(one.type).picture, "x" + std::to_string(now.*one.count));
    goods->get<Table>()->columns = place > 6 ? 4 : 3;
    goods->setLocalScale(Vector3(place > 6 ? 0.78f : 1.f));   // as wide as three
    for (; place < places.size(); ++place) places[place]->setActive(false);
    FirebaseAnalyticsManager::SendAnalyticEvent_PromotionalPopup_Displayed(manager().reportedAs(currentOfferIndex),
                                                                           manager().session());
}

// One of the game's own pictures, where it has such a one.
void PromotionalOfferPopup::showBackground(const std::string& imageName) {
    const std::string file = "offers/" + std::filesystem::path(imageName).filename().string() + ".png";
    std::string bytes;
    const bool isThere = !imageName.empty() && World::current().readFile("assets/pictures/" + file, bytes);
    bgTexture->setEnabled(isThere);
    if (isThere) bgTexture->file = file;
}

void PromotionalOfferPopup::onFrame() {
    const bool ends = !offers.empty() && offer().duration > 0;
    labelTimer->object->parent()->setActive(ends);
    if (ends) labelTimer->text = Utility::FormattedTime(std::max<std::int64_t>(manager().secondsLeft(offer()), 0));
}

bool PromotionalOfferPopup::sell(const PromotionalOffer& bought) {
    Value::Record given;
    if (!buy({bought.purchaseCost, currencyOf(bought.purchaseType)}, "", [&] { given = give(bought); })) return false;
    FirebaseAnalyticsManager::SendAnalyticEvent_PromotionalPopup_Rewarded(given);
    CharacterManager& riders = *CharacterManager::instance;
    if (bought.rewardCharacter != CharacterType::NONE) riders.setCurrentSelChar(bought.rewardCharacter);
    if (bought.rewardBike != BikeType::NONE) riders.setCurrentSelBike(bought.rewardBike);
    GUIManager::instance->message("Purchase_Successful");
    return true;
}

void PromotionalOfferPopup::OnButton_Buy() {
    if (sell(offer())) HideScreen();
}

void PromotionalOfferPopup::OnButton_Close() {
    FirebaseAnalyticsManager::SendAnalyticEvent_PromotionalPopup_Closed(manager().reportedAs(currentOfferIndex));
    if (currentOfferIndex + 1 >= int(offers.size())) return HideScreen();
    ++currentOfferIndex;
    ShowOffer();
}

// Two windows are enough before a ride.
void PromotionalOfferPopup::HideScreen() {
    ClosePopup();
    if (GUIManager::instance->guiState == GUIState::MainMenu && offers.size() < 2)
        FreeSkinViaAdManager::instance->ShowFreeSkinViaAdPopUpOnce();
}
