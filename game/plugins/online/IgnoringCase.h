#pragma once

#include <algorithm>
#include <cctype>
#include <string_view>

// Orders texts as if all letters were small.
struct IgnoringCase {
    using is_transparent = void;
    bool operator()(std::string_view left, std::string_view right) const {
        return std::lexicographical_compare(
            left.begin(), left.end(), right.begin(), right.end(),
            [](unsigned char a, unsigned char b) { return std::tolower(a) < std::tolower(b); });
    }
    static bool same(std::string_view left, std::string_view right) {
        return !IgnoringCase()(left, right) && !IgnoringCase()(right, left);
    }
};
