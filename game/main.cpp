#include "app/run.h"
#include "plugins/core/QxPluginsManager.h"
#include "plugins/online/GameBalancingPlugin.h"
#include "plugins/online/QxCountryUtil.h"
#include "plugins/online/QxInternet.h"
#include "plugins/online/Timer.h"

// Nobody waits for the servers: what they answer is taken over when it comes.
static void startServices() {
    QxPluginsManager::Initialize();
    QxInternet::Instance().InitializeInternetMonitoring();
    QxTimer::Instance().Initialize();
    QxCountryUtil::Instance().Initialize();
    GameBalancingPlugin::Initialize(app().language, false, nullptr, false);
}

int main(int count, char** words) {
    return engine::run(
        count, words,
        engine::Game{.scene = "Main",
                     .title = "Pellwin Junior",
                     .options =
                         {
                             {"at", "PLACE", "menu or run: skip what comes before"},
                             {"rider", "", "the test rider steers"},
                             {"power", "NAME@SECONDS", "gives him a power-up, or several: JetPack@3,HoverBoard@12"},
                             {"safe", "", "hits do nothing"},
                             {"language", "0|1", "English or the second language"},
                         },
                     .begin = &startServices});
}
