#include "ui/Fix3dTextCS.h"

#include "base/Globals.h"

COMPONENT(Fix3dTextCS);

// Blanks around an id don't count, and no label is too small to be read.
void Fix3dTextCS::TextFixer(const std::string& id) {
    const std::size_t first = id.find_first_not_of(' ');
    if (first == std::string::npos) return;
    LabelID = id.substr(first, id.find_last_not_of(' ') + 1 - first);
    const std::string found = Globals::GetText(LabelID);
    Label& label = *get<Label>();
    if (!found.empty() || !text.empty()) label.text = found.empty() ? text : found;
    if (label.fontSize < 10) label.fontSize = 70;
}
