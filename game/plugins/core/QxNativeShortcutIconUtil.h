// A shortcut on the phone's home screen, and whether the game was started by it.
#pragma once

#include <string>

struct QxNativeShortcutIconUtil {
    static void AddHomeScreenIcon(const std::string& title, const std::string& subTitle,
                                  const std::string& developerData, const std::string& imgName);
    static std::string GetShortcutIconLaunchValue();   // its developer data; empty: the game was started without it
    static void ResetShortcutIconLaunchValue();
};
