#pragma once

#include "widgets/widgets.h"

using namespace engine;

// What game this is, and on which phone.
class AboutUs : public Component {
public:
    FIELD(Ref<Label>, versionInfoLabel);
    FIELD(Ref<Label>, AboutLabel1);
    FIELD(Ref<Label>, AboutLabel2);
    void onEnable() override;
};
