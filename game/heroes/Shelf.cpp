#include "heroes/Shelf.h"

#include "run/DataManager.h"

void showTab(Object& tab, bool open) {
    Sprite& board = *tab.get<Sprite>();
    tab.get<Button>()->normalSprite = board.sprite = open ? "ButtonoOff" : "Button_normal";
    board.size.y = open ? 196 : 164;
}

void fillGrid(Object& grid, const Ref<Object>& card, int count) {
    for (int i = int(grid.children().size()); i < count; ++i) {
        const Ref<Object> another = clone(card, &grid);
        another->setName(std::to_string(i));
        another->get<Button>()->number = i;
    }
    for (Object* each : grid.children()) each->setActive(int(each->siblingIndex()) < count);
    grid.get<Grid>()->reposition();
}

const char* spriteOf(Money currency) { return currency == Money::Coins ? "coin" : "shop_revive"; }

static bool canPay(const Price& price) {
    const DataManager& data = *DataManager::instance;
    return price.amount <= (price.currency == Money::Coins ? data.GetTotalCoins() : data.GetReviveCount());
}

// Orange costs coins, indigo hearts; steel is too dear, but still says what is missing.
void showPrice(Object& button, const Price& price) {
    const char* const color = !canPay(price)                   ? "button_steel"
                              : price.currency == Money::Coins ? "button_saffron"
                                                               : "button_indigo";
    button.get<Button>()->normalSprite = button.get<Sprite>()->sprite = color;
    button.child("Icon")->get<Sprite>()->sprite = spriteOf(price.currency);
    button.child("Text")->get<Label>()->text = std::to_string(price.amount);
}
