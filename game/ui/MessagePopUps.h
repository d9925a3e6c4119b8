#pragma once

#include "ui/PopupManager.h"
#include "widgets/widgets.h"

// One line and an OK button; carries every short message of the game.
class FullyUpgradePopUp : public PopUpBase {
public:
    STATIC(Ref<FullyUpgradePopUp>, instance);
    FIELD(Ref<Label>, m_desc);

    void onCreate() override { instance = this; }
    void onEnable() override { callbackTag = "FullyUpgrade"; }
    void onDisable() override { callbackTag.clear(); }
    void add(const std::string& widget);   // below the words
    MESSAGE(OnButton_Ok)();
};

class PopUpPleaseWait : public PopUpBase {
public:
    void onEnable() override { callbackTag = "PleaseWait"; }
    void onDisable() override { callbackTag.clear(); }
};

// A short banner during a run; nothing waits for it.
class PopUpMissionNotification : public PopUpBase {
public:
    STATIC(Ref<PopUpMissionNotification>, instance);
    FIELD(Ref<Label>, missionNotificationText);
    FIELD(Ref<Sprite>, picture);
    FIELD(Ref<Object>, tick);   // something is complete
    void onCreate() override { instance = this, callbackTag = "MissionNotification"; }
    void onDestroy() override { callbackTag.clear(); }
};
