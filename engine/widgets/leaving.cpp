#include "widgets/leaving.h"

#include <algorithm>

namespace engine {

void Leaving::take(const Brush& brush, std::size_t first, std::size_t count) {
    for (const Brush::Draw& draw : brush.draws) {
        const std::size_t low = std::max(first, draw.first), high = std::min(first + count, draw.first + draw.count);
        if (low >= high) continue;
        const auto corners = brush.corners.begin();
        pieces_.insert(pieces_.begin() + std::ptrdiff_t(taken_++),
                       {draw, {corners + std::ptrdiff_t(low), corners + std::ptrdiff_t(high)}});
    }
}

void Leaving::drawOn(Brush& brush) {
    taken_ = 0;
    for (const Piece& piece : pieces_) {
        brush.draws.push_back({piece.draw.kind, brush.corners.size(), piece.corners.size(), piece.draw.texture});
        for (Brush::Corner corner : piece.corners) {
            for (std::uint8_t& part : corner.color) part = std::uint8_t(float(part) * piece.left / time);
            brush.corners.push_back(corner);
        }
    }
}

bool Leaving::step(float seconds) {
    if (pieces_.empty()) return false;
    for (Piece& piece : pieces_) piece.left -= seconds;
    std::erase_if(pieces_, [](const Piece& piece) { return piece.left <= 0; });
    return true;
}

}   // namespace engine
