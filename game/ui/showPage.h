#pragma once

#include <string>

// `--show page Store`: one page of the real game, for whoever makes it, with a saved game that owns a bit of
// everything.
bool showPage(const std::string& name);
