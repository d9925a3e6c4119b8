#pragma once

#include "run/PlayerController.h"

void countSlide(SlotPosition lane);   // in the saved game
