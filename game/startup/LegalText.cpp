#include "startup/LegalText.h"

#include "base/Globals.h"
#include "plugins/core/Deployment.h"
#include "widgets/widgets.h"

COMPONENT(LegalText);

// In the browser. One without an address isn't mentioned.
static constexpr struct {
    const char *file, *address, *words;
} links[] = {
    {"licence", "licencePage", "UI_On_Our_Page"},
    {"terms", "termsPage", "UI_On_Our_Page"},
    {"privacy", "privacyPage", "UI_On_Our_Page"},
    {"privacy", "partnerPrivacyPage", "UI_Partner_Privacy"},
};

void LegalText::onEnable() {
    std::string text = readFile("data/legal/" + file + (Globals::isSecondLanguage() ? "_hi.txt" : "_en.txt"));
    for (const auto& link : links)
        if (const std::string address = deployment(link.address); file == link.file && !address.empty())
            text += "\n[url=" + address + "][c][12A5A0FF]" + Globals::GetText(link.words) + "[-][/url]\n";
    get<Label>()->text = text;
    get<TouchArea>()->setEnabled(text.find("[url=") != text.npos);
}
