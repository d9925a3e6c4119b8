#include "ui/LeadsBack.h"

#include "ui/AudioManager.h"
#include "ui/GUIClickEventReceiver.h"
#include "ui/GUIManager.h"
#include "ui/PopupManager.h"

COMPONENT(LeadsBack);

static void leadBack(GUIClickEventReceiver&) { LeadsBack::back(); }

static const ClickActions actions{
    {ClickType::BackFromSettings, leadBack},
    {ClickType::BackFromCharacterSelection, leadBack},
    {ClickType::BackFromDailyChallenge, leadBack},
    {ClickType::BackFromStore, leadBack},
    {ClickType::BackFromAbout, leadBack},
    {ClickType::BackFromUpgrades, leadBack},
    {ClickType::BackFromAchievements, leadBack},
    {ClickType::BackFromMissions, leadBack},
    {ClickType::BackFromLeaderboard, leadBack},
    {ClickType::BackFromProfile, leadBack},
    {ClickType::BackFromGPGS, leadBack},
    {ClickType::BackFromMissionCompletePanel, leadBack},
    {ClickType::BackFromSpecialPowerUpPanel, leadBack},
};

void LeadsBack::back() {
    if (PopupManager::GetInstance()->blocks()) return;
    AudioManager::instance->playSoundEffect(SoundEffects::ButtonBack);
    GUIManager::instance->goBack();
}
