#include "ui/CreditsPanel.h"

COMPONENT(CreditsPanel);

void CreditsPanel::AutoScroll() {
    if (!_ScrollView->isDragged()) _ScrollView->velocity.y = std::max(_ScrollView->velocity.y, speed);
}
