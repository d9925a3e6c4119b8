#pragma once

#include "base/FestivalsConfigData.h"
#include "widgets/widgets.h"

using namespace engine;

struct DecorationObject {
    FIELD(Festival, festivalType);
    FIELD(std::vector<Ref<Object>>, decorations);
    FIELD(std::vector<Ref<Sprite>>, spritesToDisable);   // which the decorations replace
};

// Dresses a screen for the festival of the day.
class UIDecorationController : public Component {
public:
    FIELD(std::vector<DecorationObject>, decorationObjects);
    void onEnable() override;
};
