#pragma once

#include "engine.h"

// Records from the data files that a server may replace.
struct SyncManager {
    static constexpr const char* shippedFiles = "data/VelmoraGamesData/game_variable_api_files/cdn_files/";

    template<class T> static T ReadDataFromPlugin(const std::string& fileName) {   // T{} without a readable file
        T record;
        ReadDataFromPlugin(fileName, record);
        return record;
    }
    template<class T> static bool ReadDataFromPlugin(const std::string& fileName, T& record) {
        const std::string text = readFile(shippedFiles + fileName);
        return !text.empty() && fromJson(text, record, fileName);
    }
};
