#include "base/Globals.h"

#include "base/LocalizationXML.h"
#include "base/Saved.h"
#include "engine.h"
#include "plugins/core/PluginsManager.h"
#include "widgets/widgets.h"

#include <algorithm>

// Also before there is a DataManager.
bool Globals::isSecondLanguage() { return settings().getInt("language") == int(LanguageSelectionType::Arabic); }

std::string Globals::GetText(const std::string& labelId) {
    const auto& texts = isSecondLanguage() ? LocalizationXML::Arabic_Dic : LocalizationXML::English_Dic;
    const auto found = texts.find(labelId);
    return found == texts.end() ? "" : found->second;
}

std::string Globals::GetText(const std::string& labelId, const std::string& value) {
    std::string text = GetText(labelId);
    if (const auto place = text.find("{0}"); place != std::string::npos) text.replace(place, 3, value);
    return text;
}

void Globals::Toast(const std::string& labelId, const std::string& value) { showToast(GetText(labelId, value)); }

std::string Globals::Catalogue(std::string name) {
    if (isSecondLanguage()) name.insert(std::min(name.find("_ROW"), name.size()), "_Arabic");
    return "data/" + name + ".xml";
}

// The last one that was known serves when a server leaves it out.
int Globals::RemoteNumber(const std::string& name, int fallback) {
    Saved<int> known{name, fallback};
    return known = PluginsManager::GetVariableValue(name, known.get());
}
