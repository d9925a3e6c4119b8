// A folder for one program of tests. It goes with the program.
#pragma once

#include <filesystem>
#include <string>

#include <unistd.h>

inline const std::filesystem::path& ownFolder() {
    static const struct Own {
        std::filesystem::path path =
            std::filesystem::temp_directory_path() / ("pellwin_test" + std::to_string(getpid()));
        Own() { create_directories(path); }
        ~Own() {
            std::error_code none;
            remove_all(path, none);
        }
    } own;
    return own.path;
}
