#include "ui/PopupTexts.h"

#include "base/DataManager.h"
#include "base/Globals.h"

COMPONENT(PopupTexts);

void PopupTexts::onCreate() {
    instance = this;
    fromJson(readFile("data/PopupTexts.json"), texts);
}

std::string PopupTexts::text(const std::string& name) const {
    const bool second = DataManager::instance->getLanguage() == int(LanguageSelectionType::Arabic);
    const auto found = texts.find(name + (second ? "_Arb" : "_Eng"));
    return found == texts.end() ? "" : found->second;
}
