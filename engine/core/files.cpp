#include "core/files.h"

#include "core/log.h"

#include <fcntl.h>
#include <unistd.h>
#include <array>
#include <atomic>
#include <cerrno>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <mutex>

namespace engine {

std::optional<std::string> contentOf(const std::string& path) {
    const int descriptor = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (descriptor < 0) return {};
    std::string bytes;
    std::array<char, 64 << 10> part;
    ssize_t size = 0;
    while ((size = ::read(descriptor, part.data(), part.size())) > 0) bytes.append(part.data(), std::size_t(size));
    const int fault = errno;
    ::close(descriptor);
    errno = fault;
    return size == 0 ? std::optional(std::move(bytes)) : std::nullopt;
}

// Two threads that write one file do it one after the other.
static std::mutex& lockOf(const std::string& path) {
    static std::array<std::mutex, 16> locks;
    return locks[std::hash<std::string>()(path) % locks.size()];
}

// A file, or the names in a folder.
static bool bringToDisk(const std::string& path) {
    const int descriptor = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
    const bool done = descriptor >= 0 && ::fsync(descriptor) == 0;
    if (descriptor >= 0) ::close(descriptor);
    return done;
}

static std::string folderOf(const std::string& path) {
    const std::string folder = std::filesystem::path(path).parent_path();
    return folder.empty() ? "." : folder;
}

// Somebody may have cleared the folder away while the game runs.
static int openToWrite(const std::string& path) {
    const auto open = [&] { return ::open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644); };
    const int descriptor = open();
    if (descriptor >= 0 || errno != ENOENT) return descriptor;
    std::error_code none;
    std::filesystem::create_directories(folderOf(path), none);
    return open();
}

bool replaceFile(const std::string& path, std::string_view bytes, bool throughToDisk) {
    const std::lock_guard alone(lockOf(path));
    const std::string fresh = path + ".new";
    const int descriptor = openToWrite(fresh);
    bool written = descriptor >= 0 && ::write(descriptor, bytes.data(), bytes.size()) == ssize_t(bytes.size()) &&
                   (!throughToDisk || ::fsync(descriptor) == 0);
    if (descriptor >= 0) written = ::close(descriptor) == 0 && written;
    if (written && std::rename(fresh.c_str(), path.c_str()) == 0) {
        if (throughToDisk) bringToDisk(folderOf(path));
        return true;
    }
    const int fault = errno;
    std::remove(fresh.c_str());
    errno = fault;
    return false;
}

// Once, and under a name of its own: what was set aside before stays, too. The damaged file keeps its place until a
// good one takes it: if the game ends between, the next start tries again instead of finding none.
static void setAside(const std::string& path, const std::string& bytes) {
    std::string aside = path + ".damaged";
    for (int i = 2; ::access(aside.c_str(), F_OK) == 0; ++i) {
        if (contentOf(aside) == bytes) return;
        aside = path + ".damaged" + std::to_string(i);
    }
    // A second name finds room on a full disk, too.
    if (::link(path.c_str(), aside.c_str()) != 0 && !replaceFile(aside, bytes)) return;
    logProblem(path + " is damaged; it is kept as " + aside);
}

void KeptFile::open(std::string path, const std::function<bool(const std::string&)>& take) {
    path_ = std::move(path);
    std::optional<std::string> bytes = contentOf(path_);
    isClosed_ = !bytes && errno != ENOENT && errno != ENOTDIR;
    if (isClosed_)
        logProblem(path_ + " can't be read (" + std::strerror(errno) + "): it stays as it is, and nothing is saved");
    if (!bytes) return;
    const std::string good = path_ + ".good";
    if (!take(*bytes)) {
        setAside(path_, *bytes);
        bytes = contentOf(good);
        if (!bytes || !take(*bytes) || !replaceFile(path_, *bytes)) return;
        logProblem("the last good one has taken its place");
    } else if (::access(good.c_str(), F_OK) != 0) {
        replaceFile(good, *bytes);
    }
    isSafe_ = bringToDisk(path_) && bringToDisk(folderOf(path_));   // it may be of a game that has just been killed
}

static std::atomic<bool> haveAnyFailed = false;

bool KeptFile::haveFailed() { return haveAnyFailed.exchange(false); }

bool KeptFile::write(std::string_view bytes, bool throughToDisk) {
    if (isClosed_) haveAnyFailed = true;
    if (isClosed_) return false;
    const std::string good = path_ + ".good", second = good + ".new";   // another name for the same file
    std::remove(second.c_str());
    if (isSafe_ && ::link(path_.c_str(), second.c_str()) == 0)
        std::rename(second.c_str(), good.c_str());
    else if (const auto last = isSafe_ ? contentOf(path_) : std::nullopt)   // some disks know no second name
        replaceFile(good, *last);
    const bool written = replaceFile(path_, bytes, throughToDisk);
    if (!written) haveAnyFailed = true;
    if (written) isSafe_ = throughToDisk;
    return written;
}

}   // namespace engine
