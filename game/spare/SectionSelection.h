#pragma once

#include "world/DistanceValueList.h"

enum class SectionSelectionType { ProbabilityRandom, ProbabilityLoop, Linear, None };

// A ride may have sections, each with templates of its own: AppearanceRules::sections. Tells in which one the next
// piece of road lies; the town beside it always belongs to the same.
class SectionSelection : public Component {
public:
    STATIC(Ref<SectionSelection>, instance);

    FIELD(SectionSelectionType, sectionSelectionType) = SectionSelectionType::None;
    FIELD(int, startSection);
    FIELD(int, endSection);
    FIELD(DistanceValueList, sectionList);   // Linear: the section itself, else how likely it changes

    void onCreate() override;

    int getSection(float distance);
    int getActiveSection() const { return active; }
    void reset();   // before a new run

private:
    int active = 0;
};
