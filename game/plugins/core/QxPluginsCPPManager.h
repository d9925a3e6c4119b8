// Starts the suite's native library, and tells it when the game comes and goes.
#pragma once

#include "engine.h"

class QxPluginsCPPManager : public Component {
public:
    STATIC(Ref<QxPluginsCPPManager>, _instance);

    static void Initialize();
    static void InitializeQxAnalytics();   // from then on events are sent, not only taken in
    static void SendQxAEvent(const std::string& eventName, const std::string& subEventName,
                             const std::string& currencyName, const std::string& currencyValue,
                             const std::string& accountBalance);
    static void SetPBUserId(const std::string& pbUserId);   // goes with all events, also after the next start

    void onCreate() override;
    void onAppPause(bool paused) override;
    void onAppQuit() override;
};
