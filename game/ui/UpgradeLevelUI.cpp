#include "ui/UpgradeLevelUI.h"

#include "base/Globals.h"

COMPONENT(UpgradeLevelUI);

// The next mark has the time of now below it, the last one that was bought that of before.
void UpgradeLevelUI::show(int level, std::span<const int> seconds) {
    for (int i = 0; i < int(object->children().size()); ++i) {
        const auto mark = object->child(std::size_t(i));
        mark->get<Sprite>()->color = i < level ? completedTint : i == level ? nextTint : laterTint;
        const bool told = i == level || i == level - 1;
        mark->getInChildren<Label>()->text =
            told ? Globals::GetText("UI_Seconds", std::to_string(seconds[std::size_t(i)])) : "";
    }
}
