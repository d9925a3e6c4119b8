#include "ui/StorePanel.h"

#include "hud/HUDPanel.h"

COMPONENT(StorePanel);

void StorePanel::CoinUpdate() {
    if (const auto balances = object->getInChildren<HUDPanel>()) balances->Updatelabels();
}
