#pragma once

#include "engine.h"

using namespace engine;

// The challenge of the week.
class SocialManager : public Component {
public:
    STATIC(Ref<SocialManager>, instance);
    void onCreate() override { instance = this; }
};
