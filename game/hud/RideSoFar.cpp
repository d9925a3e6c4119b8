#include "hud/RideSoFar.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "run/GameManager.h"
#include "ui/LeaderBoardProfile.h"
#include "widgets/widgets.h"

#include <algorithm>

COMPONENT(RideSoFar);

static void showWay(Object& row, const std::string& text, int score, int goal) {
    const bool done = score >= goal;
    row.get<Sprite>()->sprite = done ? "card_done" : "card";
    row.child("Text")->get<Label>()->text = text;
    row.child("Done")->setActive(done);
    row.child("Bar")->get<ProgressBar>()->value = float(score) / float(std::max(goal, 1));
    row.child("Bar/Text")->get<Label>()->text = std::to_string(score) + "/" + std::to_string(std::max(score, goal));
}

void RideSoFar::onEnable() {
    const DataManager& data = *DataManager::instance;
    const GameManager& game = *GameManager::instance;
    const int score = data.getScore(false), record = data.getHighScore();
    showWay(*best, Globals::GetText(score >= record ? "UI_New_Best" : "UI_Best_Score"), score, record);
    rival->setActive(game.opponent.score > 0 && game.opponent.score != record);   // else he rides against himself
    showFace(*rival->child("Icon"), game.opponent);
    showWay(*rival, game.opponent.name, score, game.opponent.score);
    coins->child("Number")->get<Label>()->text = std::to_string(data.getLevelCoins());
}
