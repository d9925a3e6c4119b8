#include "base/LocalizationXML.h"

#include "core/xml.h"

COMPONENT(LocalizationXML);

void LocalizationXML::ReadXMLData() {
    const std::string file = "data/Localization.xml";
    pugi::xml_document document;
    parseXml(readFile(file), file, document);
    English_Dic.clear(), Arabic_Dic.clear();   // the phone can restart the game
    for (const auto& row : elementsNamed(document, "Localization")) {
        const std::string key = innerText(row.child("ID"));
        if (!English_Dic.emplace(key, innerText(row.child("EnglishID"))).second)
            logError(file + " holds twice: " + key);
        Arabic_Dic.emplace(key, innerText(row.child("ArabicID")));
    }
    isXMLDone = true;
}
