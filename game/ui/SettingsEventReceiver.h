#pragma once

#include "engine.h"
#include "ui/Fix3dTextCS.h"
#include "ui/LeadsBack.h"
#include "widgets/widgets.h"

// The settings, from the menu or from a paused run.
class SettingsEventReceiver : public Component {
public:
    FIELD(Ref<Object>, pages);           // ways to other pages, only outside a run
    FIELD(Ref<Object>, friends);         // also, with the log-in, if there is anybody to log in to
    FIELD(Ref<Fix3dTextCS>, fb_Label);   // log in or out
    FIELD(Ref<Object>, doneButton);      // in their place during one

    FIELD(Ref<Toggle>, englishLanguage);   // the layout hides these three
    FIELD(Ref<Toggle>, arabicLanguage);
    FIELD(Ref<Toggle>, kurdishLanguage);

    FIELD(Ref<Object>, aboutPage);
    FIELD(Ref<Object>, creditsPage);

    void onEnable() override;
    void onDisable() override;

    MESSAGE(SetMusicSelection)(bool on);
    MESSAGE(SetSFXSelection)(bool on);
    MESSAGE(SetEnglishLanguage)();
    MESSAGE(SetArabicLanguage)() { SetHindiLanguage(); }   // there is one second language
    MESSAGE(SetHindiLanguage)();
    MESSAGE(SetKurdishLanguage)();
    MESSAGE(OnButton_Login)();
    MESSAGE(OnButton_Stats)();
    MESSAGE(OnButton_GPGS)();
    MESSAGE(OnTab_About)();
    MESSAGE(OnTab_Credits)();
    MESSAGE(OnButton_Close)() { LeadsBack::back(); }

private:
    void showLanguage();
    void showLogin(const std::string& result);
};
