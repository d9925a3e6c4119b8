#include "spare/SectionSelection.h"

COMPONENT(SectionSelection);

void SectionSelection::onCreate() {
    instance = this;
    sectionList.init();
}

int SectionSelection::getSection(float distance) {
    using enum SectionSelectionType;
    if (sectionSelectionType == None) return 0;
    const float value = sectionList.getValue(distance);
    if (sectionSelectionType == Linear)
        active = int(value);
    else if (randomFloat(0, 1) < value)
        active = sectionSelectionType == ProbabilityRandom ? randomInt(startSection, endSection + 1)
                 : active < endSection                     ? active + 1
                                                           : startSection;
    return active;
}

void SectionSelection::reset() {
    active = 0;
    sectionList.reset();
}
