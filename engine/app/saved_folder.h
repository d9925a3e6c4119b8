#pragma once

#include <filesystem>

namespace engine {

// Where saved data lie: the player's own folder, another one, or one that is thrown away at the end. A folder belongs
// to one game at a time, since two would write over what the other has saved.
struct SavedFolder {
    explicit SavedFolder(
        const std::string& title);   // throws when a game is open there, and calls that one to the front
    ~SavedFolder();
    SavedFolder(const SavedFolder&) = delete;

    static bool isCalled();   // another start has called this game to the front; says so once

    std::filesystem::path path;

private:
    void take(const std::string& title);
    bool isTemporary_ = false;
    int lock_ = -1;
};

}   // namespace engine
