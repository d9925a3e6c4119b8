#include "ui/StatsPanel.h"

#include "run/DataManager.h"

COMPONENT(StatsPanel);

void StatsPanel::onEnable() {
    statsHighScore->text = std::to_string(DataManager::instance->getHighScore());
    statsPlayCount->text = std::to_string(DataManager::instance->getPlayCount());
}
