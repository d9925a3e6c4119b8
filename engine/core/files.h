// Files that are never found torn, and never lost.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

std::optional<std::string> contentOf(const std::string& path);   // none when it can't be read; errno says why

// First beside the old file, then in its place: a program that dies meanwhile loses nothing. False: the old one stays,
// and errno says why. Any thread may call.
bool replaceFile(const std::string& path, std::string_view bytes, bool throughToDisk = true);

// What a program reads when it starts and from then on writes as a whole. The last good one stays beside it as
// FILE.good, for the day when the file is damaged.
class KeptFile {
public:
    // `take` gets the bytes, unless this is a first start, and says false when they are damaged. What can't be read at
    // all, for want of a right or of a free handle, is never written over: this time nothing is kept.
    void open(std::string path, const std::function<bool(const std::string& bytes)>& take);
    bool write(std::string_view bytes, bool throughToDisk = true);
    const std::string& path() const { return path_; }   // empty before it is opened
    static bool
    haveFailed();   // since the last look one of them couldn't be written: the disk is full, or it is closed

private:
    std::string path_;
    bool isClosed_ = false;   // it is there and can't be read
    bool isSafe_ = false;     // the disk has it
};

}   // namespace engine
