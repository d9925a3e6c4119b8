#include "store/UpgradeData.h"

#include "core/xml.h"
#include "run/DataManager.h"
#include "run/Globals.h"

COMPONENT(UpgradeData);

int UpgradeDataItem::getUpgradelevel() { return currentUpgradeLevel = DataManager::instance->GetUpgradeLevel(id); }

int UpgradeDataItem::getDuration() const {
    return currentUpgradeLevel < UPGRADE_LEVELS ? duration[currentUpgradeLevel] : 0;
}

namespace {

// After name, id and description, each level has three elements: number, cost, duration.
UpgradeDataItem readItem(const pugi::xml_node& row) {
    UpgradeDataItem item{innerText(row.child("Id")), innerText(row.child("Name")), innerText(row.child("Description"))};
    for (int level = 0; level < UpgradeDataItem::UPGRADE_LEVELS; ++level) {
        item.cost[level] = innerText(childAt(row, 4 + 3 * level));
        item.duration[level] = childAt(row, 5 + 3 * level).text().as_int();
    }
    item.getUpgradelevel();
    return item;
}

}   // namespace

void UpgradeData::onCreate() {
    instance = this;
    const bool second = DataManager::instance->getLanguage() == int(LanguageSelectionType::Arabic);
    const std::string file = second ? "data/GD_Upgrades_Arabic.xml" : "data/GD_Upgrades.xml";
    pugi::xml_document document;
    parseXml(readFile(file), file, document);
    for (const auto& row : elementsNamed(document, "Upgrade")) upgradeDataItem.push_back(readItem(row));
}
