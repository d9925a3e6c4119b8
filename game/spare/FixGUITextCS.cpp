#include "spare/FixGUITextCS.h"

#include "base/DataManager.h"
#include "base/Globals.h"
#include "widgets/widgets.h"

COMPONENT(FixGUITextCS);

// In a third language the label says what its layout says.
void FixGUITextCS::onEnable() {
    const auto language = LanguageSelectionType(DataManager::instance->getLanguage());
    if (language == LanguageSelectionType::English) get<Label>()->text = English_Text;
    if (language == LanguageSelectionType::Arabic) get<Label>()->text = Arabic_text;
}
