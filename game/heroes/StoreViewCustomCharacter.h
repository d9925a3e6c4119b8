#pragma once

#include "heroes/Costume.h"
#include "heroes/RiderView.h"

// One piece of clothes in the wardrobe.
class ClothesCell : public Component {
public:
    FIELD(Ref<Sprite>, image);
    FIELD(Ref<Object>, Tick);         // the player owns it
    FIELD(Ref<Object>, PriceLabel);   // or it costs that
    FIELD(Ref<Label>, amount);

    void show(Clothes kind, int piece);
};

// The wardrobe: shirts, trousers and shoes for Marvek, to try on and to buy. The carousel above them shows who rides.
class StoreViewCustomCharacter : public Component {
public:
    STATIC(Ref<StoreViewCustomCharacter>, instance);

    FIELD(Ref<ModelView>, figure);
    FIELD(Ref<Sprite>, home);                // behind whoever is in view
    FIELD(std::vector<Ref<Object>>, tabs);   // by Clothes
    FIELD(Ref<ScrollView>, list);
    FIELD(Ref<Object>, cell);   // a template

    FIELD(Ref<Object>, payment);   // while Marvek wears what isn't paid
    FIELD(Ref<Object>, buyButton);
    FIELD(Ref<Object>, CustomizationPopupGO);   // asks whether all that goes back
    FIELD(Ref<Object>, celebration);

    FIELD(Ref<CenterOnChild>, carousel);   // card n is rider n
    FIELD(Ref<Label>, riderName);
    FIELD(Ref<Object>, riderButton);
    FIELD(Ref<Object>, chosenMark);   // in its place

    void onCreate() override { instance = this; }
    void onEnable() override;

    void showKind(Clothes kind);
    void buyOrChooseRider();
    void SetOriginalCostume();   // the last that was paid
    void CustomizationPopup(bool activate) { CustomizationPopupGO->setActive(activate); }

    MESSAGE(OnButton_Piece)(int piece);
    MESSAGE(OnButton_Rider)(int rider) { carousel->center(carousel->object->child(std::size_t(rider))); }
    MESSAGE(OnButton_Buy)();
    MESSAGE(OnButton_GiveBack)() { CustomizationPopup(true); }

private:
    CharacterType highlighted() const;
    void onCentered(Object* card);
    void rememberCostume();
    void showRider();
    void showPieces();
    void bought();

    Clothes kind = Clothes::Shirt;
    std::array<int, 3> original{};   // by Clothes
};
