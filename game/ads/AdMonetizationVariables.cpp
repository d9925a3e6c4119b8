#include "ads/AdMonetizationVariables.h"

// No network has a video for this game yet.
bool AdMonetizationVariables::IsVideoAvailable(const std::string&) { return false; }

void AdMonetizationVariables::ShowVideoAd(const std::string& placement, const OnAdRequestResult& callback) {
    callback({.placement = placement});
}
