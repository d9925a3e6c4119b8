#include "run/BikeDummy.h"

COMPONENT(BikeDummy);

void BikeDummy::ActivateDrones(bool) {}
void BikeDummy::ActivateSpeedBoost(bool) {}
void BikeDummy::ActivateHeadStart(bool) {}
void BikeDummy::ActivateMegaHeadStart(bool) {}
