#include "run/Globals.h"

#include "progression/LocalizationXML.h"
#include "run/DataManager.h"

std::string Globals::GetText(const std::string& labelId) {
    const bool second = DataManager::instance->getLanguage() == int(LanguageSelectionType::Arabic);
    const auto& texts = second ? LocalizationXML::Arabic_Dic : LocalizationXML::English_Dic;
    const auto found = texts.find(labelId);
    return found == texts.end() ? "" : found->second;
}
