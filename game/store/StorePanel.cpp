#include "store/StorePanel.h"

#include "ui/HUDPanel.h"

COMPONENT(StorePanel);

void StorePanel::CoinUpdate() {
    if (const auto balances = object->getInChildren<HUDPanel>()) balances->Updatelabels();
}
