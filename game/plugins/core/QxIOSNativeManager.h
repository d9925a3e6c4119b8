// What the suite may ask of another kind of phone. On this one the answers are fixed.
#pragma once

#include <string>

struct QxIOSNativeManager {
    static bool IsIDFATrackingAllowed() { return true; }
    static bool CanAskIDFATrackingPermission() { return false; }
    static bool IsReplayKitAvailable() { return false; }
    static bool IsPermissionRestricted(const std::string&) { return true; }
    static bool IsAppleSignInAvailable() { return false; }
};
