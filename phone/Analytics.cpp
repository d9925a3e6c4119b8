// The analytics service: analytics.txt in the phone's folder holds what would be sent, one event a line.
#include "phone/Java.h"
#include "phone/Phone.h"

using namespace phone;

static void note(Context, const std::string& name, const std::string& text) {
    Phone::current().note("analytics.txt", name + " " + text);
}

const JavaClass analytics("com.velmoragames.firebase.analytics.QxFirebaseAnalyticsManager",
                          {
                              {"logFirebaseEvent", note},
                              {"setUserProperty",
                               [](Context context, std::string name, std::string value) {
                                   note(context, "user property " + name, value);
                               }},
                          });
