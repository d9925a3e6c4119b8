#pragma once

#include "engine.h"

#include <map>

// All texts of the screens, in both languages, read from one file when the scene is created.
class LocalizationXML : public Component {
public:
    using Texts = std::map<std::string, std::string>;
    STATIC(bool, isXMLDone) = false;
    STATIC(Texts, English_Dic);
    STATIC(Texts, Arabic_Dic);

    void onCreate() override { ReadXMLData(); }
    static void ReadXMLData();
};
