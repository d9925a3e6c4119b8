#pragma once

#include <string>

// The picture that the phone shows while scenes follow each other.
struct BGImageManager {
    static void InitializeImage(const std::string& imgName);   // hands it over
    static void ShowImage(const std::string& imgName);
    static void HideAndDestroyImage();
};
