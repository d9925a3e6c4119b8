// Pictures of a level's graphs.
#pragma once

#include "world/design/LevelEditor.h"

// An SVG of the whole graph, of which a browser shows the part around that node.
std::string FocusOnNode(const LevelEditor& level, const std::vector<PlatformGroupNode>& nodes, std::size_t node);
std::string FocusOnNode(const LevelEditor& level, const std::vector<GrodokAttackPatternNode>& nodes, std::size_t node);
