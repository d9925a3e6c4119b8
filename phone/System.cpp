// What the phone's system does for an app.
#include "phone/Java.h"
#include "phone/Phone.h"

using namespace phone;

static std::string codeOf(const std::string& language) { return language == "Arabic" ? "ar" : "en"; }

// The game is there, and may hear which link on a page or in a message has opened it.
static void tellLink(Context) {
    const std::string link = Phone::current().facts.getText("started by link");
    if (!link.empty()) Phone::current().answer("QxPluginManager", "onDeepLinkActivated_Internal", link);
}

const JavaClass util("com.velmoragames.plugins.utilities.Util",
                     {
                         {"setContext", tellLink},
                         {"printLog", [](std::string tag, std::string text) { Phone::current().log(tag + text); }},
                         {"setDebugFlag", [](bool on) { Phone::current().debug = on; }},
                         {"restartApplication", [](Context) { loadScene(0); }},
                         {"isAppInPinnedMode", [](Context) { return false; }},
                         {"getLanguageCode", codeOf},
                     });

// Shortcuts on the home screen.
const JavaClass shortcuts(
    "com.velmoragames.plugins.appshortcuts.QxAppShortcutsUtil",
    {
        {"setDynamicShortcut", [](Context, std::string data, std::string title, std::string,
                                  std::string) { Phone::current().remember("shortcut " + title, data); }},
        {"getClickedShortIconId", [](Context) { return Phone::current().facts.getText("started by shortcut"); }},
        {"resetClickedShortIconValueInPref", [](Context) { Phone::current().remember("started by shortcut", ""); }},
    });
