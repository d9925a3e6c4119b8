#include "ui/Buttons.h"

#include "widgets/widgets.h"

COMPONENT(PanelInputButton);
COMPONENT(BackKey);

void PanelInputButton::OnClick() {
    if (!isEnabled()) return;
    if (!inputFunction.empty()) (inputTarget ? inputTarget.get() : object)->send(inputFunction, argument());
    if (AudioManager::instance) AudioManager::instance->playSoundEffect(inputSFX);
}

void paint(Object& button, const std::string& sprite) {
    button.get<Button>()->normalSprite = button.get<Sprite>()->sprite = sprite;
}
