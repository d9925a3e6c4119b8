#include "startup/QxPermissionPlugin.h"

#include "app/run.h"
#include "plugins/core/QxPluginsManager.h"
#include "plugins/online/GameBalancingPlugin.h"
#include "plugins/online/QxCountryUtil.h"
#include "plugins/online/QxInternet.h"
#include "plugins/online/Timer.h"
#include "sound/sound.h"
#include "startup/BGImageManager.h"
#include "startup/LicenseAgreement.h"

COMPONENT(QxPermissionPlugin);

// What servers answer while the maker's name stands counts at once, else from the next start.
void QxPermissionPlugin::startServices() {
    QxPluginsManager::Initialize();
    QxInternet::Instance().InitializeInternetMonitoring();
    QxTimer::Instance().Initialize();
    QxCountryUtil::Instance().Initialize();
    GameBalancingPlugin::Initialize(app().language, false, nullptr, false);
}

void QxPermissionPlugin::onCreate() { startServices(); }

void QxPermissionPlugin::onStart() {
    BGImageManager::InitializeImage(startPicture);
    game = loadInBackground("Main");
    game->activate = false;   // the last scene of the start shows it
    startTask(LogoDelay());
}

// Back from elsewhere, one sees it again.
void QxPermissionPlugin::onAppPause(bool paused) {
    if (!paused) startTask(LogoDelay());
}

Task QxPermissionPlugin::LogoDelay() {
    if (texturesHolder) {
        const bool isNew = !LicenseAgreement::isAccepted();
        texturesHolder->setActive(true);
        if (isNew) get<SoundSource>()->play();
        co_await nextFrame();   // the first picture takes its time
        const double end = realTime() + (isNew ? logoTime : laterLogoTime);
        co_await until([&] { return realTime() >= end || !fingers().empty(); });
    }
    BGImageManager::ShowImage(startPicture);
    if (texturesHolder) texturesHolder->setActive(false);
    loadScene("QualityCheck");
}
