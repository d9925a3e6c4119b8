#pragma once

#include "store/StoreItem.h"
#include "store/VideoItem.h"

// The store: coins, boosters and upgrades stand in one list, with a tab for each.
class StorePanel : public Component {
public:
    enum class eStore { NONE, UPGRADE, COINS, ONE_TIME_USE };

    struct Shelf {
        FIELD(eStore, section);
        FIELD(Ref<Object>, rows);
        FIELD(Ref<Object>, light);   // on its tab
    };

    STATIC(Ref<StorePanel>, instance);
    STATIC(eStore, _estore) = eStore::COINS;   // the shelf that was chosen last

    FIELD(Ref<ScrollView>, storeList);
    FIELD(std::vector<Shelf>, shelves);
    FIELD(Ref<VideoItem>, freeTokens);
    FIELD(Ref<StoreItem>, specialOffer);   // a bundle, while there is one
    FIELD(std::vector<Ref<StoreItem>>, coinPacks);
    FIELD(Ref<Object>, like);                       // the maker's page, until the player has seen it
    FIELD(std::vector<Ref<StoreItem>>, boosters);   // by StoreRow
    FIELD(Ref<StoreItem>, mysteryBox);
    FIELD(std::vector<Ref<StoreItem>>, upgrades);   // as the catalogue has them

    void onCreate() override;
    void onEnable() override;
    void onFrame() override;

    void ActivatePanel();   // to the chosen shelf
    void lead();            // there, too, and reports nothing

private:
    Task open();
    void fill();
    void refill();
    void showOffer();
    void OnDragFinished();
    void light(const Shelf& shelf);
    Vector2 placeOf(const Shelf& shelf) const;
};
