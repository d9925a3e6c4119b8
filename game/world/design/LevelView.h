#pragma once

#include "engine.h"

class BakerAgent;

// Where the camera is while a designer looks at the road.
class LevelView : public Component {
public:
    FIELD(Ref<BakerAgent>, bot);
    FIELD(float, stay) = 4;   // seconds at each place

    Ref<Object> eye;

    void goAround(Object& thing);
    void showPiece();               // as the rider sees it, each half, and from above, in turns
    void followBot(float length);   // it begins again at the end of the road

    void onLateFrame() override;

private:
    void look(Vector3 from, float pitch);
    void circle();

    Ref<Object> thing;      // alone
    float roadLength = 0;   // 0: there is no ride
};
