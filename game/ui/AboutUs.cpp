#include "ui/AboutUs.h"

#include "base/Globals.h"
#include "plugins/core/DeviceInfoManager.h"

COMPONENT(AboutUs);

void AboutUs::onEnable() {
    versionInfoLabel->text = "v " + DeviceInfoManager::GetBuildVersion();
    AboutLabel1->text = Globals::GetText("About_Para_1");
    AboutLabel2->text =
        Globals::GetText("About_Para_2") + "\n\nDEVICE ID\n" + DeviceInfoManager::GetDeviceUniqueIdentifier();
}
