/*
 * Looks up entries of data/deployment.json, which is read at the first question and then kept.
 */
#include "plugins/core/Deployment.h"

#include "engine.h"

#include <map>
#include <mutex>

namespace {

using Entries = std::map<std::string, std::string>;

struct DeploymentFile {
    STATIC(Entries, entries);
    static inline std::mutex lock;
};

}   // namespace

std::string deployment(const std::string& name) {
    // Covers reading and lookup, so that two threads can't fill the map at once.
    const std::lock_guard guard(DeploymentFile::lock);
    // An empty map counts as unread, so a failed reading is tried again.
    if (DeploymentFile::entries.empty())
        fromJson(readFile("data/deployment.json"), DeploymentFile::entries, "data/deployment.json");
    const auto found = DeploymentFile::entries.find(name);
    if (found != DeploymentFile::entries.end()) return found->second;
    logProblem("data/deployment.json has no \"" + name + "\"");
    return {};
}
