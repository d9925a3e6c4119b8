#pragma once

#include "widgets/widgets.h"

using namespace engine;

// Offers a newer game. The store page opens beside it; whoever may skip it goes on.
class ForceUpdatePopup : public Component {
public:
    FIELD(Ref<Object>, skipBtn);

    Task askForUpdate();   // ends when the game may go on

    MESSAGE(YesResponse)();
    MESSAGE(NoResponse)() { skips |= skipBtn->isActive(); }

private:
    void lookAgain();   // a server has answered
    bool skips = false;
};
