#include "ui/Language.h"

#include "base/DataManager.h"
#include "widgets/interface.h"

COMPONENT(Language);

void Language::onCreate() {
    instance = this;
    setFont();
}

void Language::choose(LanguageSelectionType language) {
    DataManager::instance->setLanguage(int(language));
    setFont();
    onChange();
}

void Language::setFont() {
    if (Globals::isSecondLanguage())
        SetHindiFont();
    else
        SetEnglishFont();
}

void Language::point(const char* title, const char* text) {
    Fonts& fonts = Interface::current().fonts;
    fonts.point("Title", title);
    fonts.point("Text", text);
}
