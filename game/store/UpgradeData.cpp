#include "store/UpgradeData.h"

#include "base/DataManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "core/letters.h"
#include "core/xml.h"
#include "ui/GUIManager.h"
#include "ui/Purchase.h"

#include <algorithm>

COMPONENT(UpgradeData);

int UpgradeDataItem::getUpgradelevel() { return currentUpgradeLevel = DataManager::instance->GetUpgradeLevel(id); }
int UpgradeDataItem::getCost() const { return currentUpgradeLevel < top ? cost[currentUpgradeLevel + 1] : -1; }
int UpgradeDataItem::getDuration() const {
    return currentUpgradeLevel < UPGRADE_LEVELS ? duration[currentUpgradeLevel] : 0;
}

void UpgradeDataItem::incrementUpgradeLevel() {
    const int level = DataManager::instance->GetUpgradeLevel(id);
    if (level < top) DataManager::instance->SetUpgradeLevel(id, level + 1);
}

// After name, id and description, each level has three elements: number, cost, duration.
static UpgradeDataItem readItem(const pugi::xml_node& row) {
    UpgradeDataItem item{innerText(row.child("Id")), inCapitals(innerText(row.child("Name"))),
                         innerText(row.child("Description"))};
    for (int level = 0; level < UpgradeDataItem::UPGRADE_LEVELS; ++level) {
        item.cost[level] = std::max(childAt(row, 4 + 3 * level).text().as_int(), 0);
        item.duration[level] = childAt(row, 5 + 3 * level).text().as_int();
    }
    item.getUpgradelevel();
    return item;
}

void UpgradeData::onCreate() {
    instance = this;
    ReadUpgradesXML();
}

void UpgradeData::ReadUpgradesXML() {
    const std::string file = Globals::Catalogue("GD_Upgrades");
    pugi::xml_document document;
    parseXml(readFile(file), file, document);
    const auto rows = elementsNamed(document, "Upgrade");
    if (rows.size() != upgradeDataItem.size()) logError(file + " has " + std::to_string(rows.size()) + " upgrades");
    upgradeDataItem = {};
    const auto known = std::ptrdiff_t(std::min(rows.size(), upgradeDataItem.size()));
    std::transform(rows.begin(), rows.begin() + known, upgradeDataItem.begin(), readItem);
}

void UpgradeData::buyNextLevel(int row) {
    UpgradeDataItem& item = upgradeDataItem.at(std::size_t(row));
    const int level = item.getUpgradelevel() + 1, cost = item.getCost();
    const auto report = [&](int level, const char* status) {
        FirebaseAnalyticsManager::SendAnalyticsEvent_PowerupUpgrade(item.name, level, status);
    };
    if (level > UpgradeDataItem::top) return;
    const std::string what = "Upgrade_" + item.name + "_" + std::to_string(level);
    if (!buy({cost}, what, [&] { item.incrementUpgradeLevel(); })) return report(level - 1, "Insufficient_Balance");
    report(level, "Successful");
    QxAnalyticsManager::SendEvent_RevoruMarvek("Upgrade", item.name, Flow::Sink, cost, Money::Coins,
                                               DataManager::instance->GetTotalCoins(), {std::to_string(level)});
    if (level == UpgradeDataItem::top) GUIManager::instance->message("Upgraded");
}
