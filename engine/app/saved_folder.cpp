#include "app/saved_folder.h"

#include "app/options.h"

#include <fcntl.h>
#include <signal.h>
#include <unistd.h>
#include <atomic>
#include <cerrno>
#include <chrono>
#include <stdexcept>
#include <thread>

namespace engine {

static std::atomic<bool> called = false;

SavedFolder::SavedFolder(const std::string& title) {
    const std::string* wish = option("saved");
    const char *data = std::getenv("XDG_DATA_HOME"), *home = std::getenv("HOME");
    const bool plays = !option("show") && !option("check");   // one thing alone needs nothing of the player's
    std::string name = title;
    for (char& letter : name) letter = letter == ' ' ? '-' : char(std::tolower(static_cast<unsigned char>(letter)));
    if (wish && *wish != "new") {
        path = *wish;
    } else if (plays && !wish && data && *data) {
        path = std::filesystem::path(data) / name;
    } else if (plays && !wish) {   // whoever has no home is told that nothing can be kept
        path = std::filesystem::path(home && *home ? home : "/dev/null") / ".local/share" / name;
    } else {
        std::string made = std::filesystem::temp_directory_path() / (name + "-XXXXXX");
        isTemporary_ = mkdtemp(made.data());
        path = isTemporary_ ? made : "/dev/null";
    }
    std::error_code none;   // without a folder the game runs, and says that nothing is saved
    std::filesystem::create_directories(path, none);
    take(title);
}

SavedFolder::~SavedFolder() {
    std::error_code none;
    if (isTemporary_) std::filesystem::remove_all(path, none);
    close(lock_);
}

// The system frees the lock with the process, however it ends. Whoever closes the game and starts it again at once
// meets one that is still ending: it has a second for that.
void SavedFolder::take(const std::string& title) {
    signal(SIGUSR1, [](int) { called = true; });
    lock_ = open((path / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
    for (int tries = 0; tries < 50; ++tries) {
        struct flock whole = {};
        whole.l_type = F_WRLCK;
        if (fcntl(lock_, F_SETLK, &whole) == 0 || (errno != EACCES && errno != EAGAIN)) return;
        if (tries == 0 && fcntl(lock_, F_GETLK, &whole) == 0 && whole.l_type != F_UNLCK && whole.l_pid > 0)
            kill(whole.l_pid, SIGUSR1);
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
    }
    close(lock_);
    throw std::runtime_error(title + " is open already. Here it comes.");
}

bool SavedFolder::isCalled() { return called.exchange(false); }

}   // namespace engine
