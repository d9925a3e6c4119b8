/*
 * Gets the phone's position from a Java service and leads the player through permission and
 * service questions. A request stores its callback, asks for the permission and, if that is
 * granted but the service is off, for the service. The native callback or the return to the game
 * then ends it in CallGameCallback. In the editor no native call is made: permission and service
 * count as given, and the position is whatever lastKnownLocation holds.
 */
#include "plugins/core/QxLocationManager.h"

#include "plugins/core/AndroidNativeManager.h"
#include "plugins/core/AndroidPermissionUtil.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/QxJsonHelper.h"

COMPONENT(QxLocationManager);

using Native = AndroidNativeManager;
static constexpr const char* CLASS_LOCATION = "com.velmoragames.plugins.location.QxFuseLocationService";

void QxLocationManager::Initialize() {
    if (!instance) makeObject("QxLocationManager")->add<QxLocationManager>();
}

void QxLocationManager::onCreate() {
    instance = this;
    keepAcrossScenes(object);
}

QxLocation QxLocationManager::GetUserLocation() {
    Initialize();
    if (DeviceInfoManager::isEditor) return lastKnownLocation;
    const std::string text =
        Native::CallStatic<std::string>(CLASS_LOCATION, "getLastKnownLocation", Native::GetContextForAndroid());
    if (text.empty()) return lastKnownLocation;
    QxPluginsLogs::Log("QxLocationManager.GetUserLocation()->>Location Received from Native: " + text);
    const auto location = QxJsonHelper::Deserialize<QxLocation>(text);
    // Zero for both coordinates counts as no position, and the last one stays. A single zero, as
    // on the equator, is accepted.
    if (location && (location->latitude != 0 || location->longitude != 0)) lastKnownLocation = *location;
    return lastKnownLocation;
}

bool QxLocationManager::IsLocationPermissionGranted() {
    return DeviceInfoManager::isEditor || AndroidPermissionUtil::IsLocationPermissionGranted();
}

bool QxLocationManager::IsLocationServiceEnabled() {
    return DeviceInfoManager::isEditor ||
           Native::CallStatic<bool>(CLASS_LOCATION, "isLocationServiceEnabled", Native::GetContextForAndroid());
}

void QxLocationManager::AskForLocationPermissionAndService(const std::string& permissionDisabledMsg,
                                                           Answered callback) {
    // The component has to exist before the player is sent to the settings, since its onAppPause
    // is one of the two ways back to the answer.
    Initialize();
    // There is room for one request: a new one takes the place of a callback that still waits.
    callbackToGame = std::move(callback);
    if (DeviceInfoManager::isEditor) return CallGameCallback();
    AndroidPermissionUtil::RequestSelectiveAndroidPermission(
        permissionDisabledMsg, permissionDisabledMsg, AndroidPermissionUtil::PERMISSION_FINE_LOCATION,
        [](const std::vector<PermissionData>&) { OnPermissionAnswered(); });
}

void QxLocationManager::OnPermissionAnswered() {
    const bool granted = IsLocationPermissionGranted();
    QxPluginsLogs::Log("QxLocationManager.AskForLocationPermission()->>Is location permission granted{0}", granted);
    // Updates are started as soon as the permission is there, even if the service is still off.
    if (granted) Native::CallStatic(CLASS_LOCATION, "startLocationUpdates", Native::GetContextForAndroid());
    // Without the permission the service isn't asked for, and the game gets its answer at once.
    if (!granted || IsLocationServiceEnabled()) return CallGameCallback();
    // Set before the question is shown, so that a return to the game finds it.
    isLocationServiceAsked = true;
    Native::CallStatic(CLASS_LOCATION, "askForLocationService", Native::GetContextForAndroid());
}

void QxLocationManager::OnLocationServiceNativeCallback(const std::string&) {
    isLocationServiceAsked = false;
    CallGameCallback();
}

// The player may have come back from the phone's settings.
void QxLocationManager::onAppPause(bool paused) {
    if (paused) return;
    // Whichever comes first, this or the native callback, gives the answer. The other finds no
    // callback left and just writes a log line.
    if (isLocationServiceAsked) CallGameCallback();
    GetUserLocation();
}

void QxLocationManager::CallGameCallback() {
    // Emptied before the call, so that each callback runs once at most, and one that starts a new
    // request from inside doesn't have it wiped afterwards.
    const Answered answered = std::exchange(callbackToGame, nullptr);
    if (answered)
        answered(IsLocationServiceEnabled(), IsLocationPermissionGranted());
    else
        QxPluginsLogs::Log("QxLocationManager.CallGameCallback()->>Callback is null");
}
