#include "ui/OpensAddress.h"

#include "plugins/core/Deployment.h"

COMPONENT(OpensAddress);

void OpensAddress::onEnable() {
    if (deployment(address).empty()) object->setActive(false);
}

void OpensAddress::OnClick() { app().onOpenAddress(deployment(address)); }
