#include "hud/LapPercentage.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "run/GameManager.h"
#include "ui/GUIManager.h"
#include "ui/PopupTexts.h"

#include <algorithm>

COMPONENT(LapPercentage);

// A lap of a run that was never finished is ridden again.
void LapPercentage::onStart() {
    DataManager& data = *DataManager::instance;
    data.SetLapcount(std::min(data.GetLapcount(), data.GetRunOnlyDistance() / GUIManager::instance->distanceforlap));
}

void LapPercentage::onFrame() {
    if (!GameManager::instance->gameActive) return;   // at its end the run's metres join the others
    DataManager& data = *DataManager::instance;
    const int distance = data.GetRunOnlyDistance() + data.GetRunDistance(), lap = GUIManager::instance->distanceforlap;
    NoOfLaps_InGame = distance / lap;
    _LapPercentage = float(distance % lap);
    Percentage->text = std::to_string(distance % lap * 100 / lap) + "%";
    Filler_Sprite->fillAmount = _LapPercentage / float(lap);
    meter->setActive(Filler_Sprite->fillAmount >= shownFrom);
    Lapcount->text = std::to_string(NoOfLaps_InGame);
    if (NoOfLaps_InGame <= data.GetLapcount()) return;
    ShowNotification();
    data.SetLapcount(NoOfLaps_InGame);
    data.SetLapCountForMission(data.GetLapCountForMission() + 1);
}

void LapPercentage::ShowNotification() {
    std::string before = PopupTexts::instance->FinishedText(),
                after = PopupTexts::instance->LapCompleteNotificationText();
    if (Globals::isSecondLanguage()) std::swap(before, after);
    GUIManager::instance->ShowMissionNotification(before + " " + std::to_string(NoOfLaps_InGame) + " " + after);
}
