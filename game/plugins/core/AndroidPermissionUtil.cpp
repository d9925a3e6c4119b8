#include "plugins/core/AndroidPermissionUtil.h"

#include "plugins/core/AndroidNativeManager.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/QxJsonHelper.h"

#include <algorithm>

COMPONENT(AndroidPermissionUtil);

namespace {

using Native = AndroidNativeManager;
constexpr const char* CLASS_PERMISSION_UTIL = "com.velmoragames.plugins.utilities.PermissionUtil";
constexpr const char* CLASS_PERMISSION_MANAGER = "com.velmoragames.plugins.permission.PermissionManager";

template<class... Parameters> bool asks(const char* className, const char* method, const Parameters&... parameters) {
    return Native::CallStatic<bool>(className, method, Native::GetContextForAndroid(), parameters...);
}

template<class... Parameters> void tells(const char* className, const char* method, const Parameters&... parameters) {
    Native::CallStatic(className, method, Native::GetContextForAndroid(), parameters...);
}

}   // namespace

using Permissions = AndroidPermissionUtil;

bool Permissions::IsPermissionGranted(const std::string& permission) {
    return asks(Native::CLASS_UTIL, "isPermissionGranted", permission);
}
bool Permissions::IsAllPermissionsGranted(const Texts& permissions) {
    return std::ranges::all_of(permissions, IsPermissionGranted);
}
bool Permissions::IsAnyPermissionsGranted(const Texts& permissions) {
    return std::ranges::any_of(permissions, IsPermissionGranted);
}
bool Permissions::IsAllRequiredPermissionsGranted() {
    return asks(CLASS_PERMISSION_MANAGER, "isAllRequiredPermissionsGranted");
}
bool Permissions::IsPermissionExistInManifest(const std::string& permissionName) {
    return !DeviceInfoManager::isEditor &&
           asks(CLASS_PERMISSION_MANAGER, "isPermissionExistInManifest", permissionName);
}
bool Permissions::CanAskForPermission(const std::string& permission) {
    return asks(CLASS_PERMISSION_UTIL, "canAskForPermission", permission);
}
bool Permissions::CanAskPermissionRational(const std::string& permission) {
    return asks(CLASS_PERMISSION_UTIL, "canAskPermissionRational", permission);
}
bool Permissions::CanAskPermissionFromUser(const std::string& permissionName) {
    return DeviceInfoManager::isEditor || asks(CLASS_PERMISSION_MANAGER, "canAskPermission", permissionName);
}
bool Permissions::CanAskLocationPermissionFromUser() {
    return IsPermissionExistInManifest(PERMISSION_FINE_LOCATION) && CanAskPermissionFromUser(PERMISSION_FINE_LOCATION);
}
bool Permissions::IsLocationPermissionGranted() {
    return IsPermissionExistInManifest(PERMISSION_FINE_LOCATION) && IsPermissionGranted(PERMISSION_FINE_LOCATION);
}

void Permissions::Initialize() {
    if (!instance) makeObject(GAME_OBJECT_NAME)->add<AndroidPermissionUtil>();
}

void Permissions::onCreate() {
    instance = this;
    keepAcrossScenes(object);
}

void Permissions::finish() {
    instance = nullptr;
    object->destroy();
}

// All at the start of the game

void Permissions::AskAndroidPermissionsOnStart() {
    if (onAllRequiredPermissionGrantedCallback && IsAllRequiredPermissionsGranted())
        return onAllRequiredPermissionGrantedCallback(true);
    Initialize();
    tells(CLASS_PERMISSION_MANAGER, "askPermissions");
}

void Permissions::AskOnlyOptionalPermissions(Texts permissionsToAsk) {
    const bool anyNamed = !permissionsToAsk.empty();
    std::erase_if(permissionsToAsk, [](const std::string& permission) {
        return IsPermissionGranted(permission) || !CanAskForPermission(permission);
    });
    if (anyNamed && permissionsToAsk.empty()) {
        QxPluginsLogs::Log("AndroidPermissionUtil.AskOnlyOptionalPermissions()->>Already Asked Once");
        if (onAllRequiredPermissionGrantedCallback) onAllRequiredPermissionGrantedCallback(true);
        return;
    }
    Initialize();
    const std::string names = anyNamed ? QxJsonHelper::Serialize(permissionsToAsk) : "";
    tells(CLASS_PERMISSION_MANAGER, "askOnlyOptionalPermissions", names, true);
}

void Permissions::OnAllRequiredPermissionGrantedCallback(const std::string& msg) {
    QxPluginsLogs::Log("AndroidPermissionUtil.OnAllRequiredPermissionGrantedCallback()->>Called");
    finish();   // first: the game may ask for more
    if (onAllRequiredPermissionGrantedCallback)
        onAllRequiredPermissionGrantedCallback(msg == "StartGameFromAndroid");
    else
        QxPluginsLogs::Log("PluginsManager.OnAllRequiredPermissionGrantedCallback()->>callback is null");
}

// One, with the way to the phone's settings

void Permissions::RequestSelectiveAndroidPermission(const std::string& educationalMsg,
                                                    const std::string& appSettingDialogMsg,
                                                    const std::string& permissionName,
                                                    SelectivePermissionRequestCompleteDelegate callback) {
    Initialize();
    selectivePermissionRequestCallback = std::move(callback);
    tells(CLASS_PERMISSION_MANAGER, "askSelectivePermission", GAME_OBJECT_NAME, "OnSelectivePermissionRequestCallback",
          educationalMsg, appSettingDialogMsg, permissionName);
}

void Permissions::OnSelectivePermissionRequestCallback(const std::string& nativeJsonMsg) {
    QxPluginsLogs::Log("AndroidPermissionUtil.OnSelectivePermissionRequestCallback()->>Called, ReceivedNativeJson: " +
                       (nativeJsonMsg.empty() ? "Null" : nativeJsonMsg));
    finish();
    const auto answers = QxJsonHelper::Deserialize<std::vector<PermissionData>>(nativeJsonMsg);
    if (selectivePermissionRequestCallback)
        selectivePermissionRequestCallback(answers.value_or(std::vector<PermissionData>()));
    else
        QxPluginsLogs::Log("PluginsManager.OnAllRequiredPermissionGrantedCallback()->>callback is null");
}

// One that the game explains

void Permissions::RequestPermissionForAndroid(const std::string& permission) {
    tells(CLASS_PERMISSION_UTIL, "askForPermission", permission);
}

void Permissions::RequestPermissionForAndroid(const std::string& permission, const std::string& rationalMsg,
                                              const std::string& positiveBtnTxt, const std::string& negativeBtnTxt,
                                              const std::string& neutralBtnTxt) {
    usedOldMethod = true;
    Initialize();
    SetInfoForPermissionCallback(GAME_OBJECT_NAME, "OnRationalePermissionRequestCallback");
    tells(Native::CLASS_UTIL, "requestForPermission", permission, rationalMsg, positiveBtnTxt, negativeBtnTxt,
          neutralBtnTxt);
}

void Permissions::OnRationalePermissionRequestCallback(const std::string& nativeJsonMsg) {
    InvokePermissioRequestCallback(nativeJsonMsg);
}

// A grant for which a question is still open is no answer yet: the phone sends another one.
void Permissions::InvokePermissioRequestCallback(const std::string& data) {
    const auto answer = ParsePermissionData(data);
    if (!answer)
        return QxPluginsLogs::Log("AndroidPermissionUtil.InvokePermissioRequestCallback()->>there is no answer");
    QxPluginsLogs::Log("PermissionData: " + QxJsonHelper::Serialize(*answer));
    if (usedOldMethod && answer->canShowRationalDialog && IsPermissionGranted(answer->permission)) return;
    usedOldMethod = false;
    if (instance) instance->finish();
    OnPermissionRequestCallback(*answer);
}

std::optional<PermissionData> Permissions::ParsePermissionData(const std::string& data) {
    return QxJsonHelper::Deserialize<PermissionData>(data);
}

void Permissions::SetInfoForPermissionCallback(const std::string& gameObjectName, const std::string& functionName) {
    Native::CallStatic(Native::CLASS_UTIL, "setInfoForPermissionCallback", gameObjectName, functionName);
}
void Permissions::CancelOpenedDialog() { Native::CallStatic(Native::CLASS_UTIL, "cancelPermissionDialog"); }
void Permissions::OpenAppSettings() { tells(Native::CLASS_UTIL, "openAppSettings"); }
