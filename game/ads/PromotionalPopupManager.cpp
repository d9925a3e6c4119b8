#include "ads/PromotionalPopupManager.h"

#include "ads/PromotionalOfferPopup.h"
#include "base/Globals.h"
#include "base/SyncManager.h"
#include "base/Utility.h"
#include "phone/DeviceClock.h"
#include "plugins/core/PluginsManager.h"

#include <algorithm>
#include <sstream>

COMPONENT(PromotionalPopupManager);

namespace {

Saved<std::string> savedCampaign{"SAVED_OFFER_DATA"};   // "4,12,1766534400,"

// Local time, by the phone's own count.
std::int64_t now() {
    using namespace std::chrono;
    return Utility::ConvertToUnixTimestamp(DateTime(milliseconds(deviceMilliseconds())) +
                                           minutes(localOffsetMinutes()));
}

std::vector<std::int64_t> numbersIn(const std::string& text) {
    std::vector<std::int64_t> numbers;
    std::istringstream parts(text);
    for (std::string part; std::getline(parts, part, ',');) numbers.push_back(Utility::ParseStrToInt64(part, 0));
    return numbers;
}

// A rider is no bargain when he is there already, or when the garage wants no more: badges make him cheaper.
// With money, or a bicycle that the player lacks, he may cost more than alone.
bool isBargain(const PromotionalOffer& offer) {
    const CharacterManager& garage = *CharacterManager::instance;
    const CharacterType rider = offer.rewardCharacter;
    if (rider == CharacterType::NONE) return true;
    const Price there = garage.GetPrice(rider);
    const bool bringsMore = offer.premiumCurrencyQty > 0 || offer.grindCurrencyQty > 0 ||
                            (offer.rewardBike != BikeType::NONE && !garage.IsBikeUnlocked(offer.rewardBike));
    return !garage.IsCharacterUnlocked(rider) &&
           (bringsMore || there.currency != currencyOf(offer.purchaseType) || there.amount > offer.purchaseCost);
}

// A server may know riders and bicycles that this game hasn't.
bool isUnknown(const PromotionalOffer& offer) {
    const auto isOneOf = [](auto one) { return one >= decltype(one)::NONE && one < decltype(one)::MAX; };
    if (isOneOf(offer.rewardCharacter) && isOneOf(offer.rewardBike)) return false;
    logNote("the offer \"" + offer.title + "\" has a rider or a bicycle that doesn't exist");
    return true;
}

}   // namespace

std::string PromotionalOffer::name() const {
    const std::string text = Globals::GetText(title);
    return text.empty() ? title : text;
}

void PromotionalPopupManager::onCreate() {
    instance = this;
    ++LaunchCount, ++LaunchCountSessions;
    PromotionalOfferData = SyncManager::ReadDataFromPlugin<OfferInfoData>("OfferInfoData.txt");
    std::erase_if(PromotionalOfferData.OfferInfoList, isUnknown);
    std::vector<std::int64_t> saved = numbersIn(savedCampaign);
    saved.resize(3);
    savedOfferId = int(saved[0]), savedSession = int(saved[1]), savedTriggeredTime = saved[2];
}

// One that was met at a time to come begins anew: the clock was wrong.
void PromotionalPopupManager::meetCampaign() {
    const bool isMet = !savedCampaign.get().empty() && savedTriggeredTime <= now();
    if (savedOfferId == PromotionalOfferData.offerId && isMet) return;
    savedOfferId = PromotionalOfferData.offerId, savedSession = LaunchCountSessions, savedTriggeredTime = now();
    savedCampaign = std::to_string(savedOfferId) + "," + std::to_string(savedSession) + "," +
                    std::to_string(savedTriggeredTime) + ",";
}

std::int64_t PromotionalPopupManager::secondsLeft(const PromotionalOffer& offer) const {
    return savedTriggeredTime + offer.duration * 3600ll - now();
}

void PromotionalPopupManager::collect() {
    finalOfferList = PromotionalOfferData.OfferInfoList;
    std::erase_if(finalOfferList, [this](const PromotionalOffer& offer) {
        const bool isForSale = offer.purchaseType == UnlockingMethod::GrindCurrency ||
                               offer.purchaseType == UnlockingMethod::PremiumCurrency;
        const bool isOver = offer.duration != 0 && secondsLeft(offer) <= 0;
        return !offer.active || !isForSale || !isBargain(offer) || isOver;
    });
    for (PromotionalOffer& offer : finalOfferList)   // badges have lowered the price with which it compares
        if (CharacterManager::instance->CollectedTokens(offer.rewardCharacter) > 0)
            offer.discount = offer.slashPrice = "";
}

bool PromotionalPopupManager::CanShowOffer() {
    finalOfferList.clear();
    const auto sessions = numbersIn(PluginsManager::GetVariableValue("OFFER_SESSIONS"));
    if (sessions.empty()) return false;
    meetCampaign();
    if (std::ranges::find(sessions, session()) != sessions.end()) collect();
    return !finalOfferList.empty();
}

bool PromotionalPopupManager::CanShowOfferInStore() {
    meetCampaign();
    collect();
    return !finalOfferList.empty();
}

void PromotionalPopupManager::showOffers() {
    PopupManager::GetInstance()->ActivatePopUp<PromotionalOfferPopup>(Popup::PromotionalOffer);
}

void PromotionalPopupManager::hideOffers() { PopupManager::GetInstance()->ClosePopup<PromotionalOfferPopup>(); }

void PromotionalPopupManager::buyOffer() { PromotionalOfferPopup::sell(finalOfferList.front()); }

std::string PromotionalPopupManager::reportedAs(int index) const {
    return std::to_string(PromotionalOfferData.offerId) + "_" + std::to_string(index);
}
