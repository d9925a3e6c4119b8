#pragma once

#include "hud/PopupManager.h"
#include "widgets/widgets.h"

// One line and an OK button; carries every short message of the game.
class FullyUpgradePopUp : public PopUpBase {
public:
    STATIC(Ref<FullyUpgradePopUp>, instance);
    FIELD(Ref<Label>, m_desc);

    void onCreate() override { instance = this; }
    void onEnable() override { callbackTag = "FullyUpgrade"; }
    void onDisable() override { callbackTag.clear(); }
    MESSAGE(OnButton_Ok)();
};

// The log-in to the social network has failed.
class ErrorPopUp : public PopUpBase {
public:
    FIELD(Ref<Label>, m_Description);
    void onEnable() override;
    MESSAGE(OnButton_Yes)();
    MESSAGE(OnButton_No)();
};

class PopUpPleaseWait : public PopUpBase {
public:
    void onEnable() override { callbackTag = "PleaseWait"; }
    void onDisable() override { callbackTag.clear(); }
};

// How missions work.
class PopUpMissionInfo : public PopUpBase {
public:
    MESSAGE(CloseThisPopup)();
};

// A short banner during a run; nothing waits for it.
class PopUpMissionNotification : public PopUpBase {
public:
    STATIC(Ref<PopUpMissionNotification>, instance);
    FIELD(Ref<Label>, missionNotificationText);
    void onCreate() override { instance = this, callbackTag = "MissionNotification"; }
    void onDestroy() override { callbackTag.clear(); }
};

// A short banner of the daily word. GUIManager fills it.
class PopUpDailyChallengeNotification : public PopUpBase {
public:
    FIELD(Ref<Label>, DailyChallengeComplete_text);
    FIELD(Ref<Sprite>, DailyChallengeCurrentReward_Tex);
    FIELD(Ref<Object>, DailyChallenge_CalenderIcon);
    FIELD(Ref<Object>, DailyChallengeGrid);   // its first child holds the cells of the letters
};

// The terms, shown again from the settings.
class PopUp_Eula : public PopUpBase {};
