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
