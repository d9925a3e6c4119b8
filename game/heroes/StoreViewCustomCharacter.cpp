#include "heroes/StoreViewCustomCharacter.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "heroes/Selectable.h"
#include "heroes/Shelf.h"
#include "ui/AudioManager.h"
#include "ui/Buttons.h"
#include "ui/GUIClickEventReceiver.h"
#include "ui/LeadsBack.h"

COMPONENT(ClothesCell);
COMPONENT(StoreViewCustomCharacter);

namespace {

StoreViewCustomCharacter& wardrobe() { return *StoreViewCustomCharacter::instance; }
CharacterManager& riders() { return *CharacterManager::instance; }

const ClickActions actions{
    {ClickType::ShowShirts, [](auto&) { wardrobe().showKind(Clothes::Shirt); }},
    {ClickType::ShowPants, [](auto&) { wardrobe().showKind(Clothes::Pant); }},
    {ClickType::ShowShoes, [](auto&) { wardrobe().showKind(Clothes::Shoes); }},
    {ClickType::Character, [](auto&) { wardrobe().buyOrChooseRider(); }},
    {ClickType::CustomizationPopupRemove, [](auto&) { wardrobe().CustomizationPopup(false); }},
    {ClickType::RemoveAndExit,
     [](auto&) {
         wardrobe().CustomizationPopup(false);
         wardrobe().SetOriginalCostume();
         LeadsBack::back();
     }},
};

std::string clipFor(Clothes kind) {
    switch (kind) {
        case Clothes::Shirt: return "ShopShirt";
        case Clothes::Pant: return "ShopPant";
        default: return "ShopShoes" + std::to_string(randomInt(1, 4));
    }
}

}   // namespace

void ClothesCell::show(Clothes kind, int piece) {
    const bool owned = Costume::owns(kind, piece);
    paint(*object, piece == Costume::worn(kind) ? "Gold" : "card");
    image->sprite = Costume::part(kind, piece);
    Tick->setActive(owned);
    PriceLabel->setActive(!owned);
    amount->text = std::to_string(Costume::priceOf(kind, piece));
}

void StoreViewCustomCharacter::onEnable() {
    rememberCostume();
    celebration->setActive(false);
    CustomizationPopup(false);
    carousel->onCentered.add(this, &StoreViewCustomCharacter::onCentered);
    callLater(0, [this] { OnButton_Rider(int(highlighted())); });   // when the carousel has begun
    showRider();
    showKind(kind);
    list->reset();
}

// --- Clothes ---

void StoreViewCustomCharacter::showKind(Clothes shown) {
    const bool isAnother = shown != kind;
    kind = shown;
    for (Clothes each : Costume::kinds) showTab(*tabs[std::size_t(each)], each == kind);
    fillGrid(*list->content(), cell, Costume::countOf(kind));
    if (isAnother) list->reset();
    showPieces();
}

void StoreViewCustomCharacter::showPieces() {
    for (int piece = 0; piece < Costume::countOf(kind); ++piece)
        list->content()->child(std::size_t(piece))->get<ClothesCell>()->show(kind, piece);
    const int price = Costume::unpaid();
    payment->setActive(price > 0 && highlighted() == CharacterType::POLICE);   // beside another it looks like his price
    buyButton->get<PriceTag>()->show({price});
}

// They only fit Marvek: whoever else is in view makes room for him.
void StoreViewCustomCharacter::OnButton_Piece(int piece) {
    OnButton_Rider(int(CharacterType::POLICE));
    Costume::wear(kind, piece);
    showRider();
    showPieces();
    figure->get<RiderView>()->play(clipFor(kind), 1.8f);
}

void StoreViewCustomCharacter::OnButton_Buy() {
    if (Costume::buyAll()) rememberCostume(), bought();
    showPieces();
}

void StoreViewCustomCharacter::bought() {
    celebration->setActive(false);
    celebration->setActive(true);
    AudioManager::instance->playSoundEffect(SoundEffects::LevelUp);
}

void StoreViewCustomCharacter::rememberCostume() {
    for (Clothes each : Costume::kinds) original[std::size_t(each)] = Costume::ownedLast(each);
}

void StoreViewCustomCharacter::SetOriginalCostume() {
    for (Clothes each : Costume::kinds) Costume::wear(each, original[std::size_t(each)]);
}

// --- Riders ---

CharacterType StoreViewCustomCharacter::highlighted() const {
    return carousel->centered ? CharacterType(carousel->centered->siblingIndex()) : riders().CurrentSelChar();
}

void StoreViewCustomCharacter::onCentered(Object*) {
    showRider();
    showPieces();
}

void StoreViewCustomCharacter::showRider() {
    const Selectable rider = selectable(SelectableType::characters, int(highlighted()));
    figure->models = rider.models;
    home->sprite = "home_" + CharacterManager::pictureName(highlighted());
    riderName->text = rider.name;
    riderButton->setActive(!rider.inUse);
    chosenMark->setActive(rider.inUse);
    const auto price = riderButton->get<PriceTag>();
    if (!rider.usable()) return price->show(rider.price);
    price->setEnabled(false);
    riderButton->child("Icon")->get<Sprite>()->sprite = "tick";
    riderButton->child("Text")->get<Label>()->text = Globals::GetText("Select");
    paint(*riderButton, "button_go");
}

void StoreViewCustomCharacter::buyOrChooseRider() {
    const int rider = int(highlighted());
    if (selectable(SelectableType::characters, rider).usable())
        choose(SelectableType::characters, rider);
    else if (unlock(SelectableType::characters, rider))
        bought();
    showRider();
}
