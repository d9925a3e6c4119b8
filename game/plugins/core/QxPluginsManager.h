#pragma once

#include "plugins/core/PluginsManager.h"

// Starts the service suite, and stands on its root object.
class QxPluginsManager : public PluginsManager {
public:
    static QxPluginsManager& Initialize();   // once; later calls give the one that is there
    static void InitializeUtilClasses();     // what stands without the root object; may be called again

    void onCreate() override;

private:
    Task SendQxAEventForCountry();
};
