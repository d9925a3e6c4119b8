#pragma once

#include "ads/AdMediationManager.h"
#include "phone/VideoNetwork.h"

// The first network. It loads videos by itself, and has one whenever it is there at all.
class QxIronSourceManager : public QxPlugins::AdMediation::QxAdSDK {
public:
    QxIronSourceManager();
    bool IsRewardVideoAvailable(const std::string& placement) override;
    void PreloadVideoAd(const std::string&) override {}
    void ShowVideoAd(const std::string& placement) override;

    static std::string GetGUID();   // by which the network knows this installation

private:
    phone::VideoNetwork network{"first video network"};
};
