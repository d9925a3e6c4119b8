#include "missions/MissionScreens.h"

#include "missions/MissionCompletePanel.h"
#include "missions/MissionManager.h"
#include "run/DataManager.h"
#include "run/Globals.h"
#include "ui/GUIClickEventReceiver.h"
#include "ui/GUIManager.h"

#include <algorithm>

COMPONENT(MissionScreens);

static const ClickActions actions{
    {ClickType::Missions, [](auto&) { GUIManager::instance->showGUI(GUIState::Missions); }},
};

void MissionScreens::onCreate() {
    instance = this;
    MissionSkipBasePrice = Globals::RemoteNumber("MissionSkipBasePrice", MissionSkipBasePrice);
    MissionSkipDifference = Globals::RemoteNumber("MissionSkipDifference", MissionSkipDifference);
}

// A price from afar may be wrong, but skipping never pays the player.
int MissionScreens::GetSkipCost() const {
    const int laterSets = DataManager::instance->GetMissionSetCount() - 1;
    return std::max(0, MissionSkipBasePrice + MissionSkipDifference * laterSets);
}

void MissionScreens::showFinishedSet() {
    const MissionManager& missions = *MissionManager::instance;
    if (!missions.IsLevelUp() || missions.maxLevel < DataManager::instance->GetProgressionLevel() + 2) return;
    MissionCompletePanel::_Source = MissionCompletePanel::eSourceType::MAINMENU;
    GUIManager::instance->showGUI(GUIState::MissionComplete);
}

// Up to five stars stand in one row, more in two.
void MissionScreens::updateStarsGrid(Object* goGrid, int levelStars, int earnedStars) {
    const int upper = levelStars <= 5 ? levelStars : (levelStars + 1) / 2;
    for (int row = 0, first = 0; row < 2; first = upper, ++row) {
        Object* cells = goGrid->child(std::size_t(row));
        const int inRow = row == 0 ? upper : levelStars - upper;
        cells->setActive(inRow > 0);
        for (int i = 0; i < int(cells->children().size()); ++i) {
            Object* cell = cells->child(std::size_t(i));
            cell->setActive(i < inRow);
            cell->get<Sprite>()->sprite = first + i < earnedStars ? "star" : "star_empty";
            updatestargridSize(cell->get<Sprite>());
        }
        cells->get<Grid>()->reposition();
    }
}

void MissionScreens::updatestargridSize(Sprite* sprite) {
    if (sprite->sprite == "star") sprite->size = {172, 172};
    if (sprite->sprite == "star_empty") sprite->size = {116, 112};
}
