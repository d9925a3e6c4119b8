#pragma once

#include "ui/PopupManager.h"
#include "widgets/widgets.h"

enum class CharacterType;

// A token of a rider was found.
class CharacterTokenNotification : public PopUpBase {
public:
    STATIC(CharacterType, CollectedCharToken) = CharacterType{};

    FIELD(Ref<Sprite>, picture);
    FIELD(Ref<Label>, titleDesc);

    static void show(CharacterType type);
    void onEnable() override;
};
