#include "plugins/core/QxMainThreadHelper.h"

#include "plugins/core/QxPluginsLogs.h"
#include "plugins/core/Workers.h"

#include <mutex>

COMPONENT(QxMainThreadHelper);

namespace {

using Actions = std::vector<QxMainThreadHelper::Action>;

struct {
    std::mutex lock;
    Actions actions;
    bool isOpen = false;
    bool isAlone = false;   // no other thread runs any more, and no further frame
} queue;

bool post(QxMainThreadHelper::Action& action) {
    const std::lock_guard guard(queue.lock);
    if (queue.isOpen) queue.actions.push_back(std::move(action));
    return queue.isOpen;
}

Actions take() {
    const std::lock_guard guard(queue.lock);
    return std::exchange(queue.actions, {});
}

void setOpen(bool open) {
    Actions left;   // destroyed when the lock is free again: what they hold may want to post, too
    const std::lock_guard guard(queue.lock);
    queue.isOpen = open;
    queue.isAlone = false;
    if (!open) left.swap(queue.actions);
}

}   // namespace

void QxMainThreadHelper::CreateInstance() {
    if (_instance) return;
    _instance = makeObject("QxMainThreadHelper")->add<QxMainThreadHelper>();
}

void QxMainThreadHelper::onCreate() {
    keepAcrossScenes(object);
    setOpen(true);
}

void QxMainThreadHelper::ExecuteActionOnMainThread(Action action) {
    if (!post(action)) logNote("QxMainThreadHelper->>ExecuteActionOnMainThread->>Not Initialized");
}

void QxMainThreadHelper::ExecuteLogsOnMainThread(Action action, const std::string& logMsg) {
    if (QxPluginsLogs::isEditor || queue.isAlone) return action();
    if (post(action)) return;
    logNote("QxMainThreadHelper->>ExecuteOnMainThread->>Not Initialized");
    logNote("Qx_Logger: " + logMsg);
}

// What actions post waits for the next frame. One that fails costs the others nothing.
void QxMainThreadHelper::onFrame() {
    for (const Action& action : take()) {
        try {
            action();
        } catch (...) {
            reportHandlerFailure(this);
        }
    }
}

// What the threads still had to hand over is done while everything is there.
void QxMainThreadHelper::onAppQuit() {
    workers::end();
    onFrame();
    onFrame();   // what the actions had to say
    queue.isAlone = true;
}

void QxMainThreadHelper::onDestroy() {
    workers::end();
    setOpen(false);
}
