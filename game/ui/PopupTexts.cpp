#include "ui/PopupTexts.h"

#include "base/Globals.h"

COMPONENT(PopupTexts);

void PopupTexts::onCreate() {
    instance = this;
    fromJson(readFile("data/PopupTexts.json"), texts);
}

std::string PopupTexts::text(const std::string& name) const {
    const auto found = texts.find(name + (Globals::isSecondLanguage() ? "_Arb" : "_Eng"));
    return found == texts.end() ? "" : found->second;
}
