#pragma once

#include "ui/PopupManager.h"
#include "widgets/widgets.h"

enum class CharacterType;

// A token of a rider was found.
class CharacterTokenNotification : public PopUpBase {
public:
    STATIC(CharacterType, CollectedCharToken) = CharacterType{};

    FIELD(Ref<Sprite>, picture);
    FIELD(Ref<Label>, title);
    FIELD(Ref<Label>, titleDesc);
    FIELD(Ref<ProgressBar>, progress);
    FIELD(Ref<Label>, progressLabel);

    static void show(CharacterType type);
    void onEnable() override;
};
