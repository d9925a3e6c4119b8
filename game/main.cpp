#include "ads/AdMediationManager.h"
#include "app/run.h"
#include "core/settings.h"
#include "plugins/online/SessionVariables.h"
#include "startup/AgeGateManager.h"
#include "startup/QxPermissionPlugin.h"
#include "ui/showPage.h"
#include "world/design/commands.h"

// Nobody is asked how old he is, nor for permissions.
static void skipStart() {
    QxPermissionPlugin::startServices();
    SessionVariables::areKept = true;
    AgeGateManager::assumeAdult();
    QxPlugins::AdMediation::AdMediationManager::InitializeAdMediation(AgeGateManager::Age());
}

static void chooseLanguage() {
    if (const std::string* wish = engine::option("language"))
        engine::settings().set("language", std::atoi(wish->c_str()));
}

static std::string firstScene() {
    chooseLanguage();
    if (!engine::option("at")) return "First";
    skipStart();
    return "Main";
}

static bool show(const std::string& kind, const std::string& name) {
    if (kind != "page") return showDesign(kind, name);
    chooseLanguage();
    skipStart();
    return showPage(name);
}

int main(int count, char** words) {
    return engine::run(
        count, words,
        engine::Game{.scene = "First",
                     .title = "Pellwin Junior",
                     .icon = "pictures/icon.png",
                     .options =
                         {
                             {"at", "menu|run|boss", "skip what comes before"},
                             {"rider", "", "the test rider steers"},
                             {"power", "NAME@SECONDS", "gives him a power-up, or several: JetPack@3,HoverBoard@12"},
                             {"safe", "", "hits do nothing"},
                             {"language", "0|1", "English or the second language"},
                             {"level", "FOLDER",
                              "a level that is being designed: --show looks at it, --check hands it to players"},
                             {"edit", "COMMANDS", "with --check --level: only changes its graphs"},
                         },
                     .begin = &firstScene,
                     .check = &checkDesign,
                     .show = &show});
}
