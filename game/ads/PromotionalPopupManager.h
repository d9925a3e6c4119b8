#pragma once

#include "base/Saved.h"
#include "heroes/CharacterManager.h"

// A bundle for a good price.
struct PromotionalOffer {
    FIELD(bool, active);
    FIELD(int, duration);   // hours from the campaign's first session on; 0: it stays
    FIELD(CharacterType, rewardCharacter);
    FIELD(BikeType, rewardBike);
    FIELD(int, premiumCurrencyQty);
    FIELD(int, grindCurrencyQty);
    FIELD(int, headstartQty);
    FIELD(int, megaHeadstartQty);
    FIELD(int, scoreBooster);
    FIELD(int, magnetQty);
    FIELD(int, shieldQty);
    FIELD(int, speedQty);
    FIELD(int, doubleCoinQty);
    FIELD(UnlockingMethod, purchaseType);
    FIELD(std::string, productId);
    FIELD(int, purchaseCost);
    FIELD(std::string, title);
    FIELD(std::string, discount);
    FIELD(std::string, slashPrice);
    FIELD(std::string, imageName);

    std::string name() const;   // its title, which may be a name of the text table
};

struct OfferInfoData {
    FIELD(int, offerId);   // a new one begins a new campaign
    FIELD(std::vector<PromotionalOffer>, OfferInfoList);
};

// Which offers are due. A campaign counts the game's sessions from the one in which the player first met it.
class PromotionalPopupManager : public Component {
public:
    STATIC(Ref<PromotionalPopupManager>, instance);
    static inline Saved<int> LaunchCount{"LaunchCount"};
    static inline Saved<int> LaunchCountSessions{"LaunchCountSessions"};

    void onCreate() override;

    bool CanShowOffer();          // in the menu, in the sessions that the server names
    bool CanShowOfferInStore();   // in any session
    void showOffers();            // those found last, one after the other
    void hideOffers();
    void buyOffer();   // the first of them

    int session() const { return LaunchCountSessions - savedSession + 1; }   // of the campaign
    std::int64_t secondsLeft(const PromotionalOffer& offer) const;
    std::string reportedAs(int index) const;   // "4_0"

    OfferInfoData PromotionalOfferData;
    std::vector<PromotionalOffer> finalOfferList;

private:
    void meetCampaign();
    void collect();
    int savedOfferId = 0, savedSession = 0;
    std::int64_t savedTriggeredTime = 0;
};
