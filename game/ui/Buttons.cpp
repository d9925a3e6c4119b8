#include "ui/Buttons.h"

COMPONENT(PanelInputButton);
COMPONENT(BackKey);

void PanelInputButton::OnClick() {
    if (!isEnabled()) return;
    if (!inputFunction.empty()) (inputTarget ? inputTarget.get() : object)->send(inputFunction, argument());
    if (AudioManager::instance) AudioManager::instance->playSoundEffect(inputSFX);
}
