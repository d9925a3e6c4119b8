#include "store/StoreScreens.h"

#include "plugins/core/QxAnalyticsManager.h"
#include "store/HeadStartPopup.h"
#include "store/InsufficientCurrencyPopup.h"
#include "store/UpgradeData.h"
#include "ui/GUIClickEventReceiver.h"
#include "ui/GUIManager.h"

#include <algorithm>

COMPONENT(StoreScreens);

static void openSection(StorePanel::eStore section, const char* name) {
    StorePanel& store = *StorePanel::instance;
    StorePanel::_estore = section;
    const auto shelf = std::ranges::find(store.shelves, section, &StorePanel::Shelf::section);
    if (shelf->light->isActive()) return store.lead();   // no new visit
    store.ActivatePanel();
    QxAnalyticsManager::SendEvent_RevoruMarvek("Shop", name);
}

static void openStoreForVideos() {
    if (!app().online) return GUIManager::instance->message("No_Network_Connection");
    StoreScreens::instance->openStore(StorePanel::_estore);
}

static const ClickActions actions{
    {ClickType::StorePowerUps, [](auto&) { openSection(StorePanel::eStore::ONE_TIME_USE, "Single_Use"); }},
    {ClickType::StoreNaans, [](auto&) { openSection(StorePanel::eStore::COINS, "Store"); }},
    {ClickType::StoreUpgrades, [](auto&) { openSection(StorePanel::eStore::UPGRADE, "Upgrade"); }},
    {ClickType::StoreFromEndGameScreen, [](auto&) { StoreScreens::instance->openStore(StorePanel::eStore::UPGRADE); }},
    {ClickType::Upgrades, [](auto&) { StoreScreens::instance->openStore(StorePanel::eStore::UPGRADE); }},
    {ClickType::TapjoyOffersFromMainMenu, [](auto&) { openStoreForVideos(); }},
    {ClickType::StoreFromCurrencyTab, [](auto&) { StoreScreens::instance->openStore(StorePanel::eStore::COINS); }},
    {ClickType::Upgrade1, [](auto&) { UpgradeData::instance->buyNextLevel(0); }},
    {ClickType::Upgrade2, [](auto&) { UpgradeData::instance->buyNextLevel(1); }},
    {ClickType::Upgrade3, [](auto&) { UpgradeData::instance->buyNextLevel(2); }},
    {ClickType::Upgrade4, [](auto&) { UpgradeData::instance->buyNextLevel(3); }},
    {ClickType::Upgrade5, [](auto&) { UpgradeData::instance->buyNextLevel(4); }},
};

void StoreScreens::openStore(StorePanel::eStore section) {
    StorePanel::_estore = section;
    GUIManager::instance->showGUI(GUIState::Store);
}

void StoreScreens::ShowInsufficientCurrencyPopup(InsufficientType eType, int iInsufficientBy, bool isReviving) {
    eInsufficientType = eType;
    this->iInsufficientBy = iInsufficientBy;
    bIsReviving = isReviving;
    PopupManager::GetInstance()->ActivatePopUp<InsufficientCurrencyPopup>(Popup::InsufficientCurrency);
}

void StoreScreens::HideInsufficientCurrencyPopup() {
    PopupManager::GetInstance()->ClosePopup<InsufficientCurrencyPopup>();
}

void StoreScreens::ShowHeadstartPopup() {
    PopupManager::GetInstance()->ActivatePopUp<HeadStartPopup>(Popup::HeadStart);
}
void StoreScreens::HideHeadstartPopup() { PopupManager::GetInstance()->ClosePopup<HeadStartPopup>(); }
