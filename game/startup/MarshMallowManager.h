// A gate that some phones need: no game without the right to store things. No scene of ours leads through it.
#pragma once

#include "base/MBSingleton.h"
#include "plugins/core/AndroidPermissionUtil.h"
#include "widgets/widgets.h"

using namespace engine;

class MarshmallowPopUp : public Component {
public:
    FIELD(Ref<Label>, Popup_Desc);
    FIELD(Ref<Label>, Yesbtn_label);
    FIELD(Ref<Object>, m_bg);

    void EnablePopup();
    void showSettings(const std::string& gameName);
    MESSAGE(onYes)();
    MESSAGE(OnNobtnClick)() { app().onQuit(); }

private:
    bool toSettings = false;
};

class MarshMallowManager : public MBSingleton<MarshMallowManager> {
public:
    STATIC(bool, hasUserGoneToSettings) = false;
    STATIC(bool, ExternalGranted) = false;   // in this start: he may take it back at any time

    FIELD(std::string, NextScene) = "Splash";
    FIELD(std::string, GameName) = "Pellwin Junior";
    FIELD(Ref<MarshmallowPopUp>, m_marshmallowpopup);

    void onStart() override { check(); }
    void onAppPause(bool paused) override;
    void AskMarshmallowPermission();

private:
    void check();
    void OnPermissionStatus(const PermissionData& data);
};

// Starts the gate on its object, which scenes leave switched off.
class Default : public Component {
public:
    void onStart() override { get<MarshMallowManager>()->setEnabled(true); }
};
