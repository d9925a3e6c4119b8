#pragma once

#include <string>

// Sends friends a picture of the game and a word, through whichever app of the phone the player chooses.
struct NativeManager {
    static void NativeAndroidShare();   // how far this ride has come
    static void ShareImage(const std::string& imageFileName, const std::string& subject, const std::string& title,
                           const std::string& message);
};
