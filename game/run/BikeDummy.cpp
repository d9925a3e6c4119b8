#include "run/BikeDummy.h"

COMPONENT(BikeDummy);

namespace {
void show(const std::vector<Ref<Object>>& effects, bool on) {
    for (const auto& effect : effects) effect->setActive(on);
}
}   // namespace

void BikeDummy::ActivateDrones(bool on) { show(drones, on); }
void BikeDummy::ActivateSpeedBoost(bool on) { show(speedBoosters, on); }
void BikeDummy::ActivateHeadStart(bool on) { show(headStartBoosters, on); }
void BikeDummy::ActivateMegaHeadStart(bool on) { show(megaHeadStartBoosters, on); }

void BikeDummy::switchEffectsOff() {
    ActivateDrones(false);
    ActivateSpeedBoost(false);
    ActivateHeadStart(false);
    ActivateMegaHeadStart(false);
}
