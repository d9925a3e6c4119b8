#include "startup/MarshMallowManager.h"

#include "base/Saved.h"
#include "plugins/core/DeviceInfoManager.h"
#include "startup/BGImageManager.h"
#include "ui/GUIClickEventReceiver.h"

COMPONENT(MarshmallowPopUp);
COMPONENT(MarshMallowManager);
COMPONENT(Default);

namespace {

using Rights = AndroidPermissionUtil;
constexpr const char* storage = Rights::PERMISSION_WRITE_EXTERNAL_STORAGE;
constexpr const char* reason =
    "Enable Storage permission to allow the app to read the game data from storage in order to save game progress. "
    "Without access to the device's storage game can not be played";
constexpr int firstLevelThatAsks = 23;

Saved<bool> granted{"ExternalGranted"};

const ClickActions actions{
    {ClickType::Marshmallow_Yes,
     [](auto&) { MarshMallowManager::hasUserGoneToSettings = true, Rights::OpenAppSettings(); }},
    {ClickType::Marshmallow_No, [](auto&) { app().onQuit(); }},
};

}   // namespace

void MarshmallowPopUp::EnablePopup() {
    BGImageManager::HideAndDestroyImage();
    toSettings = false;
    m_bg->setActive(true);
    Yesbtn_label->text = "Ok";
    Popup_Desc->text = "To play " + MarshMallowManager::Instance()->GameName +
                       " we need to access the following - \nSTORAGE: For saving game data & progression.";
}

void MarshmallowPopUp::showSettings(const std::string& gameName) {
    toSettings = true;
    m_bg->setActive(true);
    Yesbtn_label->text = "App Settings";
    Popup_Desc->text = "To play " + gameName + ", please go to \nSettings - Apps -" + gameName +
                       "- Permissions \nto grant access to Storage Permission: \nPhotos / Media / Files";
}

void MarshmallowPopUp::onYes() {
    m_bg->setActive(false);
    if (!toSettings) return MarshMallowManager::Instance()->AskMarshmallowPermission();
    MarshMallowManager::hasUserGoneToSettings = true;
    Rights::OpenAppSettings();
}

void MarshMallowManager::check() {
    callLater(0.5, [this] {
        if (DeviceInfoManager::GetDeviceAPILevel() < firstLevelThatAsks || Rights::IsPermissionGranted(storage))
            return loadScene(NextScene);
        m_marshmallowpopup->EnablePopup();
    });
}

void MarshMallowManager::AskMarshmallowPermission() {
    Rights::OnPermissionRequestCallback.remove(this, &MarshMallowManager::OnPermissionStatus);
    Rights::OnPermissionRequestCallback.add(this, &MarshMallowManager::OnPermissionStatus);
    Rights::RequestPermissionForAndroid(storage, reason, "Next", "", "");
}

void MarshMallowManager::OnPermissionStatus(const PermissionData& data) {
    if (Rights::IsPermissionGranted(data.permission)) {
        if (data.permission == storage) granted = ExternalGranted = true;
        if (granted) loadScene(NextScene);
    } else if (data.canShowRationalDialog) {
        m_marshmallowpopup->EnablePopup();
    } else {
        m_marshmallowpopup->showSettings(GameName);
    }
}

// Back from the phone's settings he is asked once more.
void MarshMallowManager::onAppPause(bool paused) {
    if (paused || !std::exchange(hasUserGoneToSettings, false) || ExternalGranted) return;
    Rights::RequestPermissionForAndroid(storage, reason, "Next", "Exit", "");
}
