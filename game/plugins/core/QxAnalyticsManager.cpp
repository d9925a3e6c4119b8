/*
 * Flattens game events into texts and hands them to the native library. Both
 * SendEvent_RevoruMarvek overloads build a QxAEvent, whose Send joins the sub-event and its params
 * with semicolons and passes the result to QxPluginsCPPManager. When the component is created it
 * starts the analytics first and then registers for pushes.
 */
#include "plugins/core/QxAnalyticsManager.h"

#include "plugins/core/PluginsManager.h"
#include "plugins/core/QxPluginsCPPManager.h"
#include "plugins/online/QxPushNotification.h"

#include <algorithm>

COMPONENT(QxAnalyticsManager);

static std::string withoutSemicolons(std::string text) {   // players' names may have some
    std::ranges::replace(text, ';', ',');
    return text;
}

std::string QxAEvent::AppendSemiColonsInSubEvent() const {
    std::vector<std::string> pieces = params;
    // Short lists are filled up with empty texts and longer ones cut, so that each value keeps its
    // position: "Sound" with {"On"} gives "Sound;On" and 24 more semicolons.
    pieces.resize(25);
    std::string text = withoutSemicolons(subEvent);
    for (const std::string& piece : pieces) text += ";" + withoutSemicolons(piece);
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
    // The flow has the tenth place: shorter lists are padded up to it, and what the caller put
    // there or behind it is dropped.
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
