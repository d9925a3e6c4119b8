#pragma once

#include "engine.h"

#include <functional>

// Worker threads hand over here what the game's own thread has to do. It runs in the next frame, in order.
class QxMainThreadHelper : public Component {
public:
    using Action = std::function<void()>;
    STATIC(Ref<QxMainThreadHelper>, _instance);

    static void CreateInstance();                           // once; later calls change nothing
    static void ExecuteActionOnMainThread(Action action);   // any thread
    static void ExecuteLogsOnMainThread(Action action, const std::string& logMsg);

    void onCreate() override;
    void onFrame() override;
    void onAppQuit() override;
    void onDestroy() override;
};
