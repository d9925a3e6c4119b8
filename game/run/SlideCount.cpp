#include "run/SlideCount.h"

#include "base/DataManager.h"

void countSlide(SlotPosition lane) {
    DataManager& data = *DataManager::instance;
    ++data.slideCount;
    if (lane == SlotPosition::Left) ++data.leftSlideCount;
    if (lane == SlotPosition::Center) ++data.centreSlideCount;
    if (lane == SlotPosition::Right) ++data.rightSlideCount;
}
