// What the program does for whoever designs the road. README.md has the commands.
#pragma once

#include <string>

void checkDesign();                                                  // --check, with --level also takes a new level
bool showDesign(const std::string& kind, const std::string& name);   // --show piece, --show node
