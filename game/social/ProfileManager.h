#pragma once

#include "widgets/widgets.h"

using namespace engine;

// What the player has reached in all his rides.
class ProfileManager : public Component {
public:
    FIELD(Ref<ScrollView>, scrollView);
    FIELD(Ref<Label>, currentLevel);
    FIELD(Ref<Grid>, currentStarGrid);   // ten stars
    FIELD(Ref<Object>, rows);            // each by its name, with a number

    void onEnable() override;

private:
    void updateStarsGrid(int levelStars, int earnedStars);
};
