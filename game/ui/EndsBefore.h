#pragma once

#include "widgets/widgets.h"

using namespace engine;

// On a title: it shrinks so that it ends before what stands to its right, however wide that grows.
class EndsBefore : public Component {
public:
    FIELD(Ref<Object>, neighbour);
    FIELD(float, gap) = 40;
    void onLateFrame() override;
};
