#pragma once

#include "plugins/online/GameBalancingPlugin.h"

#include "engine.h"

// Records from the data files that a server may replace. Behind a damaged one stands the shipped one.
struct SyncManager {
    static constexpr const char* shippedFiles = "data/VelmoraGamesData/game_variable_api_files/cdn_files/";

    template<class T> static T ReadDataFromPlugin(const std::string& fileName) {   // T{} without a readable file
        T record;
        ReadDataFromPlugin(fileName, record);
        return record;
    }
    template<class T> static bool ReadDataFromPlugin(const std::string& fileName, T& record) {
        const std::string text = GameBalancingPlugin::GetFileData(fileName);
        if (!text.empty() && fromJson(text, record, fileName)) return true;
        const std::string shipped = GameBalancingPlugin::GetDefaultFileData(fileName);
        return !shipped.empty() && shipped != text && fromJson(shipped, record, fileName);
    }
};
