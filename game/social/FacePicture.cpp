#include "social/FacePicture.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {

constexpr int size = 160;           // dots
constexpr float rim = 9, ink = 8;   // white, and the line around it
constexpr std::uint8_t white[] = {255, 255, 255}, line[] = {0x25, 0x26, 0x4F};

using Dot = std::array<float, 3>;

std::size_t placeOf(const picture::Image& image, int x, int y) { return std::size_t(y * image.width + x) * 4; }

// The middle of what one dot of the badge covers.
Dot average(const picture::Image& photo, int x, int y) {
    const int side = std::min(photo.width, photo.height);
    const int left = (photo.width - side) / 2, top = (photo.height - side) / 2;
    const auto begin = [&](int at) { return at * side / size; };
    Dot sum{};
    int count = 0;
    for (int row = begin(y); row < std::max(begin(y + 1), begin(y) + 1); ++row)
        for (int column = begin(x); column < std::max(begin(x + 1), begin(x) + 1); ++column, ++count)
            for (std::size_t i = 0; i < 3; ++i) sum[i] += photo.rgba[placeOf(photo, left + column, top + row) + i];
    for (float& part : sum) part /= float(count);
    return sum;
}

void mix(Dot& dot, const std::uint8_t* with, float share) {
    for (std::size_t i = 0; i < 3; ++i) dot[i] += (float(with[i]) - dot[i]) * std::clamp(share, 0.f, 1.f);
}

}   // namespace

picture::Image facePicture(const std::string& file) {
    const picture::Image photo =
        picture::Image::read({reinterpret_cast<const std::uint8_t*>(file.data()), file.size()});
    if (photo.rgba.empty()) return {};
    picture::Image badge{size, size, std::vector<std::uint8_t>(std::size_t(size) * size * 4)};
    for (int y = 0; y < size; ++y)
        for (int x = 0; x < size; ++x) {
            constexpr float middle = (size - 1) / 2.f;
            const float inside = size / 2.f - std::hypot(float(x) - middle, float(y) - middle);   // from the edge
            Dot dot = average(photo, x, y);
            mix(dot, white, ink + rim - inside), mix(dot, line, ink - inside);
            const float alpha = std::clamp(inside, 0.f, 1.f);
            std::uint8_t* to = &badge.rgba[placeOf(badge, x, y)];
            std::ranges::transform(dot, to, [&](float part) { return std::uint8_t(part * alpha); });   // premultiplied
            to[3] = std::uint8_t(255 * alpha);
        }
    return badge;
}
