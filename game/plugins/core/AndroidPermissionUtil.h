// Asks the player, through the phone, what the game may do. Answers arrive as messages to an object that is there
// from a request to its answer.
#pragma once

#include "engine.h"

#include <functional>
#include <optional>

struct PermissionData {
    FIELD(std::string, displayableName);
    FIELD(std::string, name);
    FIELD(bool, hasAskedAlready);
    FIELD(bool, isRequired);
    FIELD(bool, canShowRationalDialog);   // refused, but may be asked again
    FIELD(std::string, permission);       // instead of the name, when a reason was given
    FIELD(bool, isRationalAsked);
    FIELD(bool, isExitClicked);
};

class AndroidPermissionUtil : public Component {
public:
    static constexpr const char* GAME_OBJECT_NAME = "QxPermissionPluginObject";
    static constexpr const char* PERMISSION_WRITE_EXTERNAL_STORAGE = "android.permission.WRITE_EXTERNAL_STORAGE";
    static constexpr const char* PERMISSION_CAMERA = "android.permission.CAMERA";
    static constexpr const char* PERMISSION_RECORD_AUDIO = "android.permission.RECORD_AUDIO";
    static constexpr const char* PERMISSION_COARSE_LOCATION = "android.permission.ACCESS_COARSE_LOCATION";
    static constexpr const char* PERMISSION_FINE_LOCATION = "android.permission.ACCESS_FINE_LOCATION";

    using Texts = std::vector<std::string>;
    using SelectivePermissionRequestCompleteDelegate = std::function<void(const std::vector<PermissionData>&)>;

    STATIC(Ref<AndroidPermissionUtil>, instance);
    STATIC(Event<const PermissionData&>, OnPermissionRequestCallback);           // after a request with a reason
    STATIC(std::function<void(bool)>, onAllRequiredPermissionGrantedCallback);   // set it, then ask

    static bool IsPermissionGranted(const std::string& permission);
    static bool IsAllPermissionsGranted(const Texts& permissions);
    static bool IsAnyPermissionsGranted(const Texts& permissions);
    static bool IsAllRequiredPermissionsGranted();
    static bool IsPermissionExistInManifest(const std::string& permissionName);
    static bool CanAskForPermission(const std::string& permission);
    static bool CanAskPermissionRational(const std::string& permission);
    static bool CanAskPermissionFromUser(const std::string& permissionName);
    static bool CanAskLocationPermissionFromUser();
    static bool IsLocationPermissionGranted();

    static void Initialize();
    static void AskAndroidPermissionsOnStart();
    static void AskOnlyOptionalPermissions(Texts permissionsToAsk = {});   // none named: the phone knows them
    static void RequestSelectiveAndroidPermission(const std::string& educationalMsg,
                                                  const std::string& appSettingDialogMsg,
                                                  const std::string& permissionName,
                                                  SelectivePermissionRequestCompleteDelegate callback);
    static void RequestPermissionForAndroid(const std::string& permission);
    static void RequestPermissionForAndroid(const std::string& permission, const std::string& rationalMsg,
                                            const std::string& positiveBtnTxt, const std::string& negativeBtnTxt,
                                            const std::string& neutralBtnTxt);
    static void SetInfoForPermissionCallback(const std::string& gameObjectName, const std::string& functionName);
    static void CancelOpenedDialog();
    static void OpenAppSettings();

    static void InvokePermissioRequestCallback(const std::string& data);
    static std::optional<PermissionData> ParsePermissionData(const std::string& data);

    void onCreate() override;
    MESSAGE(OnAllRequiredPermissionGrantedCallback)(const std::string& msg);
    MESSAGE(OnSelectivePermissionRequestCallback)(const std::string& nativeJsonMsg);
    MESSAGE(OnRationalePermissionRequestCallback)(const std::string& nativeJsonMsg);

private:
    STATIC(bool, usedOldMethod) = false;   // a request with a reason is open
    STATIC(SelectivePermissionRequestCompleteDelegate, selectivePermissionRequestCallback);
    void finish();
};
