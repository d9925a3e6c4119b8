#pragma once

#include "world/design/LevelEditor.h"

class InfiniteObjectManager;

// Changes the graphs of a level that is being designed: "copy 3mA, new one; link 2r rest, new one". README.md has the
// commands. False: one of them makes no sense, and the level stays as it was. `picture` is the file that "draw" writes.
bool edit(LevelEditor& level, const std::string& commands, const InfiniteObjectManager& track,
          const std::string& picture);
