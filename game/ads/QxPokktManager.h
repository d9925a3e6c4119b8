#pragma once

#include "ads/AdMediationManager.h"
#include "phone/VideoNetwork.h"

#include <set>

// The second network. Each place needs a video of its own, which begins to load when somebody asks for it.
class QxPokktManager : public QxPlugins::AdMediation::QxAdSDK {
public:
    QxPokktManager();
    bool IsRewardVideoAvailable(const std::string& placement) override;
    void PreloadVideoAd(const std::string& placement) override;
    void ShowVideoAd(const std::string& placement) override;

private:
    phone::VideoNetwork network{"second video network"};
    std::set<std::string> adCachedStatusDict, adCacheProgressDict;   // places whose video is there, or loads
};
