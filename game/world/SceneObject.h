#pragma once

#include "world/InfiniteObject.h"

// The town beside a piece of road. On a festival's days it is decorated.
class SceneObject : public InfiniteObject {
public:
    using Decorations = std::vector<Ref<Object>>;
    FIELD(Decorations, flags);
    FIELD(Decorations, birthdayDecorations);
    FIELD(Decorations, janmashtamiDecorations);
    FIELD(Decorations, holiDecorations);
    FIELD(Decorations, ganeshaDecorations);
    FIELD(bool, roofed);         // nobody may land here from above
    FIELD(std::string, place);   // whose light shines here: Skies; none: that of the piece before

    void onCreate() override;
    void activate() override;
};
