#include "progression/MysteryBox.h"

COMPONENT(MysteryBox);
COMPONENT(MysteryBoxTimer);
