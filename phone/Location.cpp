// Where the phone is: "location" in phone.json, a record with longitude, latitude and more. Without it the service is
// off.
#include "phone/Java.h"
#include "phone/Question.h"

using namespace phone;

static std::string location(Context) { return Phone::current().facts.getText("location"); }

static void askForService(Context) {
    Question::ask("This phone doesn't know where it is.", {"OK", "", ""},
                  [](int) { Phone::current().answer("QxLocationManager", "OnLocationServiceNativeCallback", ""); });
}

const JavaClass service("com.velmoragames.plugins.location.QxFuseLocationService",
                        {
                            {"getLastKnownLocation", location},
                            {"isLocationServiceEnabled", [](Context context) { return !location(context).empty(); }},
                            {"startLocationUpdates", [](Context) {}},
                            {"askForLocationService", askForService},
                        });
