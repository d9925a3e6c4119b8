#pragma once

#include "widgets/widgets.h"

using namespace engine;

// All achievements in a list; the reached ones are ticked.
class AchievementsPanel : public Component {
public:
    FIELD(Ref<ScrollView>, list);
    FIELD(Ref<Object>, achievementsGrid);
    FIELD(Ref<Object>, row);   // a template
    FIELD(float, rowHeight) = 196;

    void onEnable() override;

private:
    void FillAchievementUIDetails();
};
