#include "ui/Fix3dTextCS.h"

#include "base/Globals.h"

COMPONENT(Fix3dTextCS);

void Fix3dTextCS::TextFixer(const std::string& id) {
    if (id.empty()) return;
    LabelID = id;
    const std::string found = Globals::GetText(id);
    if (!found.empty() || !text.empty()) get<Label>()->text = found.empty() ? text : found;
}
