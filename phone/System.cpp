// What the phone's system does for an app.
#include "phone/Java.h"
#include "phone/Phone.h"

using namespace phone;

static std::string codeOf(const std::string& language) { return language == "Arabic" ? "ar" : "en"; }

const JavaClass util("com.velmoragames.plugins.utilities.Util",
                     {
                         {"setContext", [](Context) {}},
                         {"printLog", [](std::string tag, std::string text) { Phone::current().log(tag + text); }},
                         {"setDebugFlag", [](bool on) { Phone::current().debug = on; }},
                         {"restartApplication", [](Context) { loadScene(0); }},
                         {"isAppInPinnedMode", [](Context) { return false; }},
                         {"getLanguageCode", codeOf},
                     });

// Shortcuts on the home screen. To start the game by one, write its data into phone.json.
const JavaClass shortcuts(
    "com.velmoragames.plugins.appshortcuts.QxAppShortcutsUtil",
    {
        {"setDynamicShortcut", [](Context, std::string data, std::string title, std::string,
                                  std::string) { Phone::current().remember("shortcut " + title, data); }},
        {"getClickedShortIconId", [](Context) { return Phone::current().facts.getText("started by shortcut"); }},
        {"resetClickedShortIconValueInPref", [](Context) { Phone::current().remember("started by shortcut", ""); }},
    });
