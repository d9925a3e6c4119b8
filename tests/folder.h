// A folder for one program of tests. It goes with the program.
#pragma once

#include <filesystem>
#include <string>

#include <unistd.h>

inline const std::filesystem::path& ownFolder() {
    static const struct Own {
        std::filesystem::path path =
            std::filesystem::temp_directory_path() / ("pellwin_test" + std::to_string(getpid()));
        Own() { remove_all(path), create_directories(path); }   // a program that was killed may have had this number
        ~Own() {
            std::error_code none;
            remove_all(path, none);
        }
    } own;
    return own.path;
}
