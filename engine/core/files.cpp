#include "core/files.h"

#include <fcntl.h>
#include <unistd.h>
#include <cerrno>
#include <cstdio>

namespace engine {

bool replaceFile(const std::string& path, std::string_view bytes, bool throughToDisk) {
    const std::string fresh = path + ".new";
    const int descriptor = ::open(fresh.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
    bool written = descriptor >= 0 && ::write(descriptor, bytes.data(), bytes.size()) == ssize_t(bytes.size()) &&
                   (!throughToDisk || ::fsync(descriptor) == 0);
    if (descriptor >= 0) written = ::close(descriptor) == 0 && written;
    if (written && std::rename(fresh.c_str(), path.c_str()) == 0) return true;
    const int fault = errno;
    std::remove(fresh.c_str());
    errno = fault;
    return false;
}

}   // namespace engine
