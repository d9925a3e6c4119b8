#include "startup/ForceUpdatePopup.h"

#include "plugins/online/GameBalancingPlugin.h"
#include "plugins/online/QxGameUpdateManager.h"
#include "startup/BGImageManager.h"
#include "ui/Fix3dTextCS.h"

COMPONENT(ForceUpdatePopup);

using QxPlugins::QxGameUpdateManager;

Task ForceUpdatePopup::askForUpdate() {
    const auto& offer = QxGameUpdateManager::CheckForGameUpdate();
    if (!offer.IsVersionChanged) co_return;
    BGImageManager::HideAndDestroyImage();
    skipBtn->setActive(!offer.IsForceUpdate);
    if (offer.IsForceUpdate) object->getInChildren<Fix3dTextCS>(Hidden::Include)->LabelID = "UI_Game_Too_Old";
    object->setActive(true);
    GameBalancingPlugin::OnGameBalancingInitializeComplete.add(this, &ForceUpdatePopup::lookAgain);
    co_await until([&] { return skips; });
    object->setActive(false);
}

// An offer may have been taken back since the last start.
void ForceUpdatePopup::lookAgain() { skips |= !QxGameUpdateManager::CheckForGameUpdate().IsVersionChanged; }

void ForceUpdatePopup::YesResponse() { QxGameUpdateManager::OpenAppStore(); }
