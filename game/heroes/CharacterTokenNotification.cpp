#include "heroes/CharacterTokenNotification.h"

#include "heroes/CharacterManager.h"
#include "ui/Reward.h"

#include <algorithm>

COMPONENT(CharacterTokenNotification);

void CharacterTokenNotification::show(CharacterType type) {
    CollectedCharToken = type;
    PopupManager::GetInstance()->ActivatePopUp<CharacterTokenNotification>(Popup::CharacterTokenNotification);
}

void CharacterTokenNotification::onEnable() {
    const CharacterManager& riders = *CharacterManager::instance;
    const CharacterType type = CollectedCharToken;
    const int needed = riders.GetCharacterData(type).ReqCharToken,
              found = std::min(riders.CollectedTokens(type), needed);
    const Reward badge{Reward::Type::CAP, 1, type};
    picture->sprite = badge.picture();
    title->text = badge.title();
    titleDesc->text = badge.description();
    progress->value = needed > 0 ? float(found) / float(needed) : 1.f;
    progressLabel->text = std::to_string(found) + "/" + std::to_string(needed);
}
