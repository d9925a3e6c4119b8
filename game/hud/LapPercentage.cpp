#include "hud/LapPercentage.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "ui/GUIManager.h"
#include "ui/PopupTexts.h"

COMPONENT(LapPercentage);

static constexpr int distanceOfCountedLap = 30000;   // of the lifetime's total

void LapPercentage::onFrame() {
    DataManager& data = *DataManager::instance;
    const int distance = data.GetRunOnlyDistance() + data.getScore(false), lap = GUIManager::instance->distanceforlap;
    NoOfLaps_InGame = distance / lap;
    _LapPercentage = float(distance % lap);
    Percentage->text = std::to_string(distance % lap * 100 / lap) + "%";
    Filler_Sprite->fillAmount = _LapPercentage / float(lap);
    meter->setActive(Filler_Sprite->fillAmount >= shownFrom);
    Lapcount->text = std::to_string(NoOfLaps_InGame);
    if (!CheckLapComplete() || NoOfLaps_InGame == 0 || data.GetLapcount() == NoOfLaps_InGame) return;
    ShowNotification();
    data.SetLapcount(NoOfLaps_InGame);
    data.SetLapCountForMission(data.GetLapCountForMission() + 1);
}

bool LapPercentage::CheckLapComplete() {
    TotalLaps = DataManager::instance->GetTotalDistanceCovered() / distanceOfCountedLap;
    return TotalLaps < NoOfLaps_InGame;
}

void LapPercentage::ShowNotification() {
    const bool second = DataManager::instance->getLanguage() == int(LanguageSelectionType::Arabic);
    std::string before = PopupTexts::instance->FinishedText(),
                after = PopupTexts::instance->LapCompleteNotificationText();
    if (second) std::swap(before, after);
    GUIManager::instance->ShowMissionNotification(before + " " + std::to_string(NoOfLaps_InGame) + " " + after);
}
