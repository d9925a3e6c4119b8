#include "rewards/MysteryBox.h"

COMPONENT(MysteryBox);
COMPONENT(MysteryBoxTimer);
