#include "ui/HUDPanel.h"

#include "run/DataManager.h"
#include "ui/GUIClickEventReceiver.h"

COMPONENT(HUDPanel);
COMPONENT(HideBuyNaansScreen);

void HUDPanel::onEnable() {
    Updatelabels();
    if (TimerMysteryBox) TimerMysteryBox->clickType = ClickType::OnClickTimerMysteryBox;
}

void HUDPanel::Updatelabels() {
    const auto& data = *DataManager::instance;
    const auto write = [](const Ref<Label>& label, int number) {
        if (label) label->text = std::to_string(number);
    };
    write(_coinlabel, data.GetTotalCoins());
    write(premiumcurrencylabel, data.GetReviveCount());
    write(safeBoxInventorylabel, data.GetNumOfMysteryBoxCollected());
}
