#include "plugins/core/Workers.h"

#include "engine.h"

#include <atomic>
#include <chrono>
#include <condition_variable>
#include <list>
#include <mutex>
#include <system_error>
#include <thread>

namespace workers {

namespace {

struct Worker {
    std::thread thread;
    std::atomic<bool> isDone = false;
};

std::mutex lock;
std::condition_variable told;
bool isEnding = false;
std::list<Worker> all;

void run(Worker& self, const std::function<void()>& work) {
    try {
        work();
    } catch (const std::exception& failure) {
        logProblem(std::string("a thread of the service suite: ") + failure.what());
    }
    self.isDone = true;
}

}   // namespace

void start(std::function<void()> work) {
    const std::lock_guard guard(lock);
    if (isEnding) return;
    all.remove_if([](Worker& old) { return old.isDone ? old.thread.join(), true : false; });
    Worker& fresh = all.emplace_back();
    try {
        fresh.thread = std::thread([&fresh, work = std::move(work)] { run(fresh, work); });
    } catch (const std::system_error& failure) {   // the machine has no room for another one
        all.pop_back();
        logProblem(std::string("a thread of the service suite can't start: ") + failure.what());
    }
}

bool pause(double seconds) {
    std::unique_lock guard(lock);
    return !told.wait_for(guard, std::chrono::duration<double>(seconds), [] { return isEnding; });
}

bool areEnding() {
    const std::lock_guard guard(lock);
    return isEnding;
}

void end() {
    std::unique_lock guard(lock);
    isEnding = true;
    told.notify_all();
    guard.unlock();
    for (Worker& worker : all) worker.thread.join();
    guard.lock();
    all.clear();
    isEnding = false;
}

}   // namespace workers
