#include "startup/PartnerPermissions.h"

#include "ads/AdMediationManager.h"
#include "plugins/core/AndroidPermissionUtil.h"
#include "plugins/core/QxPluginsLogs.h"
#include "plugins/core/QxPluginsManager.h"
#include "startup/AgeGateManager.h"

using namespace QxPlugins::AdMediation;

void askPartnerPermissions(std::function<void()> then) {
    const float age = AgeGateManager::Age();
    if (AgeGateManager::IsMinor() || !AdMediationManager::IsSDkEnabled(AdSdk::QUENTA, age)) return then();
    AndroidPermissionUtil::onAllRequiredPermissionGrantedCallback = [=](bool granted) {
        QxPluginsLogs::Log("User result {0}, User Age is {1}", granted, age);
        then();
    };
    QxPluginsManager::InitializeUtilClasses();
    AndroidPermissionUtil::AskOnlyOptionalPermissions();
}
