// Where the phone is, if it knows and the player allows it.
#pragma once

#include "engine.h"

#include <functional>

struct QxLocation {
    FIELD(double, longitude);
    FIELD(double, latitude);
    FIELD(std::string, name);
    FIELD(std::string, countryCode);
    FIELD(std::string, country);
    FIELD(std::string, postalAddress);
    FIELD(std::string, postalCode);
    FIELD(std::string, administrativeArea);
    FIELD(std::string, subAdministrativeArea);
    FIELD(std::string, locality);
    FIELD(std::string, subLocality);
    FIELD(std::string, throughFare);
    FIELD(std::string, subThroughFare);
};

class QxLocationManager : public Component {
public:
    using Answered = std::function<void(bool serviceEnabled, bool permissionGranted)>;

    STATIC(Ref<QxLocationManager>, instance);
    STATIC(QxLocation, lastKnownLocation);

    static void Initialize();
    static QxLocation GetUserLocation();   // the last one that was known
    static bool IsLocationPermissionGranted();
    static bool IsLocationServiceEnabled();
    // First for the permission, then for the service; one answer for both.
    static void AskForLocationPermissionAndService(const std::string& permissionDisabledMsg, Answered callback);

    void onCreate() override;
    void onAppPause(bool paused) override;
    MESSAGE(OnLocationServiceNativeCallback)(const std::string& msg);

private:
    STATIC(Answered, callbackToGame);
    STATIC(bool, isLocationServiceAsked) = false;
    static void OnPermissionAnswered();
    static void CallGameCallback();
};
