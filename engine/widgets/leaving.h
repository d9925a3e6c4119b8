// A panel that has just disappeared fades away over what has come instead, also when that leaves at once.
#pragma once

#include "widgets/brush.h"

namespace engine {

class Leaving {
public:
    void take(const Brush& brush, std::size_t first, std::size_t count);   // corners of the last picture
    void drawOn(Brush& brush);
    bool step(float seconds);   // false when there is nothing
    void clear() { pieces_.clear(), taken_ = 0; }

private:
    static constexpr float time = 0.12f;
    struct Piece {
        Brush::Draw draw;
        std::vector<Brush::Corner> corners;
        float left = time;
    };
    std::vector<Piece> pieces_;   // what left first is on top
    std::size_t taken_ = 0;       // since the last picture
};

}   // namespace engine
