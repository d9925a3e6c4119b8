#include "plugins/online/PricingPlugin.h"

#include "plugins/core/ProjectManager.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/online/GameBalancingPlugin.h"
#include "plugins/online/IgnoringCase.h"
#include "plugins/online/Pricing.h"
#include "plugins/online/PricingTool.h"

using QxPlugins::Pricing::Deprecated::ItemCollection, QxPlugins::Pricing::Deprecated::PricingTool;

// Of two servers the older one serves, unless it is told otherwise.
bool PricingPlugin::ShouldUseOldPlugin() {
    if (!shouldUseOldPlugin) {
        const ProjectManager& project = ProjectManager::GetInstance();
        const std::string wanted = GameBalancingPlugin::GetVariableValue("QX_SHOULD_USE_NEW_PRICING_PLUGIN");
        const bool newer = project.pricingToolUrl.empty() || IgnoringCase::same(wanted, "true");
        shouldUseOldPlugin = project.pricingToolUrl_v2.empty() || !newer;
    }
    return *shouldUseOldPlugin;
}

bool PricingPlugin::IsInitialized() {
    return ShouldUseOldPlugin() ? !PricingTool::GetItems()->empty() : Pricing::GetItems()->IsValid();
}

// An item lives on when a new table replaces its own.
std::shared_ptr<const PricingItem> PricingPlugin::GetItem(const std::string& itemName) {
    if (!ShouldUseOldPlugin()) return {Pricing::GetItems(), Pricing::GetItems()->GetItem(itemName)};
    const auto item = ItemCollection().GetItem(itemName);
    return item ? std::make_shared<const PricingItem>(item->toPricingItem()) : nullptr;
}

static Task refresh(std::function<void()> callback, int timeoutInSec) {
    Task asking = PricingPlugin::ShouldUseOldPlugin() ? PricingTool::RefreshPricingData()
                                                      : Pricing::RefreshPricingItems(timeoutInSec);
    co_await std::move(asking);
    if (callback) callback();
}

void PricingPlugin::RefreshPricingItems(std::function<void()> callback, int timeoutInSec) {
    IsInitialized(), PricingTool::GetItems();   // read now, not in the middle of a run
    if (QxPluginHost::hostComponent)
        QxPluginHost::hostComponent->startTask(refresh(std::move(callback), timeoutInSec));
    else if (callback)   // a game without the service suite
        callback();
}
