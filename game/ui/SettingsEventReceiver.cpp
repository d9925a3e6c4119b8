#include "ui/SettingsEventReceiver.h"

#include "base/DataManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "run/GameManager.h"
#include "social/FacebookSDKManager.h"
#include "social/SocialScreens.h"
#include "ui/AudioManager.h"
#include "ui/Fix3dTextCS.h"
#include "ui/GUIManager.h"
#include "ui/Language.h"

COMPONENT(SettingsEventReceiver);

void SettingsEventReceiver::onEnable() {
    const bool rides = GameManager::instance->shouldPlayerRun;
    pages->setActive(!rides);
    friends->setActive(!rides && FacebookSDKManager::IsThere());
    doneButton->setActive(rides);
    showLanguage();
    FacebookSDKManager::OnLoginSucceded.add(this, &SettingsEventReceiver::showLogin);
}

void SettingsEventReceiver::onDisable() {
    FacebookSDKManager::OnLoginSucceded.remove(this, &SettingsEventReceiver::showLogin);
}

void SettingsEventReceiver::showLogin(const std::string&) { fb_Label->TextFixer("Logout"); }

// --- Languages ---

void SettingsEventReceiver::SetEnglishLanguage() {
    AudioManager::instance->playSoundEffect(SoundEffects::ButtonPress);
    Language::instance->choose(LanguageSelectionType::English);
    showLanguage();
}

void SettingsEventReceiver::SetHindiLanguage() {
    AudioManager::instance->playSoundEffect(SoundEffects::ButtonPress);
    Language::instance->choose(LanguageSelectionType::Arabic);
    showLanguage();
}

void SettingsEventReceiver::SetKurdishLanguage() {
    DataManager::instance->setLanguage(int(LanguageSelectionType::Kurdish));
}

// Other pages read their texts when they are shown.
void SettingsEventReceiver::showLanguage() {
    const auto language = LanguageSelectionType(DataManager::instance->getLanguage());
    englishLanguage->on = language == LanguageSelectionType::English;
    arabicLanguage->on = language == LanguageSelectionType::Arabic;
    kurdishLanguage->on = language == LanguageSelectionType::Kurdish;
    for (Fix3dTextCS* caption : object->getAllInChildren<Fix3dTextCS>()) caption->TextFixer(caption->LabelID);
    fb_Label->TextFixer(FacebookSDKManager::IsSessionValid() ? "Logout" : "Login");
}

// --- Sounds ---

void SettingsEventReceiver::SetMusicSelection(bool on) {
    DataManager::instance->setMusicState(on);
    AudioManager& audio = *AudioManager::instance;
    audio.playBackgroundMusic(on, audio.musicOfMoment());
    if (audio.triggerZoneActive) audio.PlayTriggerZoneAudio(on, {}, true, 0.65f);
    audio.playSoundEffect(SoundEffects::ButtonPress);
    QxAnalyticsManager::SendEvent_RevoruMarvek("Setting", "Music", {on ? "On" : "Off"});
}

// The click is heard as long as the effects were on.
void SettingsEventReceiver::SetSFXSelection(bool on) {
    AudioManager::instance->playSoundEffect(SoundEffects::ButtonPress);
    DataManager::instance->setSFXState(on);
    QxAnalyticsManager::SendEvent_RevoruMarvek("Setting", "Sound", {on ? "On" : "Off"});
    if (!on) AudioManager::instance->playloopableSoundEffects(false, SoundEffects::Rocket_Expulsion);
}

// --- Other pages ---

void SettingsEventReceiver::OnButton_Login() {
    const bool in = FacebookSDKManager::IsSessionValid();
    QxAnalyticsManager::SendEvent_RevoruMarvek("Setting", "Facebook", {in ? "Off" : "On"});
    if (!in) return SocialScreens::instance->ShowFacebookPopUp(eFacebookLoginSource::SETTINGS);
    FacebookSDKManager::Logout();
    fb_Label->TextFixer("Login");
}

void SettingsEventReceiver::OnButton_Stats() { GUIManager::instance->showGUI(GUIState::Stats); }
void SettingsEventReceiver::OnButton_GPGS() {
    GUIManager::instance->showGUI(GUIState::GPGSPanelOpen);
    FirebaseAnalyticsManager::SendAnalyticEvent_HomeTap(A_HomeTap::GPGS);
}
void SettingsEventReceiver::OnTab_Credits() { GUIManager::instance->open(creditsPage); }
void SettingsEventReceiver::OnTab_About() {
    QxAnalyticsManager::SendEvent_RevoruMarvek("Setting", "About");
    GUIManager::instance->open(aboutPage);
}
