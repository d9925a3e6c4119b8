#include "ui/GUIClickEventReceiver.h"

COMPONENT(GUIClickEventReceiver);

void GUIClickEventReceiver::OnClick() {}
void GUIClickEventReceiver::GotoSpecificPanel() {}
void GUIClickEventReceiver::BuyMission(int) {}
