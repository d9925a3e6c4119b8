#include "heroes/CharacterTokenNotification.h"

#include "base/Globals.h"
#include "heroes/CharacterManager.h"

COMPONENT(CharacterTokenNotification);

void CharacterTokenNotification::show(CharacterType type) {
    CollectedCharToken = type;
    PopupManager::GetInstance()->ActivatePopUp<CharacterTokenNotification>(Popup::CharacterTokenNotification);
}

void CharacterTokenNotification::onEnable() {
    static const char* const pictures[] = {"token_police", "token_army", "token_navy", "token_airforce"};
    const CharacterManager& riders = *CharacterManager::instance;
    const CharacterType type = CollectedCharToken;
    const int missing = riders.GetCharacterData(type).ReqCharToken - riders.CollectedTokens(type);
    picture->sprite = pictures[int(type)];
    std::string text = Globals::GetText("Characters_To_Unlock", std::to_string(missing));
    if (const std::size_t name = text.find("{1}"); name != std::string::npos)
        text.replace(name, 3, CharacterManager::GetCharacterName(type));
    titleDesc->text = riders.IsCharacterUnlocked(type) ? Globals::GetText("CHARACTER UNLOCKED") : text;
}
