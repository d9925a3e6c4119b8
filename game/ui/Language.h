#pragma once

#include "base/Globals.h"

#include "engine.h"

// The player's language, and the letters that it is written in. It may change while the game runs.
class Language : public Component {
public:
    STATIC(Ref<Language>, instance);

    STATIC(Event<>, onChange);   // whoever keeps texts reads them again

    void onCreate() override;
    void choose(LanguageSelectionType language);

    // Labels name their font; here the names get another one.
    void SetEnglishFont() { point("Title", "Text"); }
    void SetHindiFont() { point("SecondTitle", "SecondText"); }   // with more room between the lines

private:
    void setFont();
    static void point(const char* title, const char* text);
};
