// Files that are never found torn.
#pragma once

#include <string>
#include <string_view>

namespace engine {

// First beside the old file, then in its place: a program that dies meanwhile loses nothing. False: the old one stays,
// and errno says why.
bool replaceFile(const std::string& path, std::string_view bytes, bool throughToDisk = true);

}   // namespace engine
