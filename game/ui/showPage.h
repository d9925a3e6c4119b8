#pragma once

#include <string>

// `--show page Store`, `--show page PopUp-Share`: a file of screens/ or popups/ in the real game, for whoever makes it,
// with a saved game that owns a bit of everything. False: there is none.
bool showPage(const std::string& name);
