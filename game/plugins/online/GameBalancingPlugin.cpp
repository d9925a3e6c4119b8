#include "plugins/online/GameBalancingPlugin.h"

std::string GameBalancingPlugin::GetVariableValue(const std::string&) { return ""; }
std::string GameBalancingPlugin::GetFileData(const std::string& fileName, bool) {
    return readFile("data/VelmoraGamesData/game_variable_api_files/cdn_files/" + fileName);
}
