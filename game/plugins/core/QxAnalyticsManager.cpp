#include "plugins/core/QxAnalyticsManager.h"

#include "plugins/core/PluginsManager.h"
#include "plugins/core/QxPluginsCPPManager.h"
#include "plugins/online/QxPushNotification.h"

COMPONENT(QxAnalyticsManager);

std::string QxAEvent::AppendSemiColonsInSubEvent() const {
    std::string text = subEvent;
    for (std::size_t i = 0; i < 25; ++i) text += ";" + (i < params.size() ? params[i] : "");
    return text;
}

void QxAEvent::Send() const {
    QxPluginsCPPManager::SendQxAEvent(name, AppendSemiColonsInSubEvent(), currencyName, currencyValue, accountBalance);
}

void QxAnalyticsManager::onCreate() {
    if (!PluginsManager::_instance) return;   // rules that are tested alone have nobody to tell
    QxPluginsCPPManager::InitializeQxAnalytics();
    QxPushNotification::RegisterForPushNotification();
}

void QxAnalyticsManager::SendEvent_RevoruMarvek(const std::string& eventname, const std::string& subeventname,
                                                std::vector<std::string> params) {
    QxAEvent{eventname, subeventname, std::move(params), "", "", ""}.Send();
}

void QxAnalyticsManager::SendEvent_RevoruMarvek(const std::string& eventname, const std::string& subeventname,
                                                Flow flow, int amount, Money money, int balance,
                                                std::vector<std::string> params) {
    params.resize(10);
    params[9] = nameOf(flow);
    QxAEvent{eventname,
             subeventname,
             std::move(params),
             std::to_string(int(money)),
             std::to_string(amount),
             std::to_string(balance)}
        .Send();
}
