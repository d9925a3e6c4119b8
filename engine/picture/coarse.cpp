#include "picture/prepare.h"

#include <algorithm>
#include <cmath>
#include <unordered_map>

namespace picture {

namespace {

class Cells {
public:
    Cells(Model& model, const Triangles& triangles, float size) : model_(model), size_(size) {
        for (std::size_t i = 0; i < triangles.size(); i += 3) add(&triangles[i]);
        boxes_.resize(bodies_.size());
        for (auto v : triangles) boxes_[bodyOf(v)].add(model.vertices[v].at);
    }

    std::uint64_t place(std::uint32_t v) const {
        const glm::ivec3 p(glm::floor(model_.vertices[v].at / size_));
        return std::uint64_t(p.x & 0x3fff) << 28 | std::uint64_t(p.y & 0x3fff) << 14 | std::uint64_t(p.z & 0x3fff);
    }

    bool isPole(std::uint32_t v) {   // these would vanish
        const vec3 size = boxes_[bodyOf(v)].size();
        const float longest = std::max({size.x, size.y, size.z});
        return longest > 6 * size_ && size.x + size.y + size.z - longest < 3 * size_;
    }

    // The one corner of its cell that has the same side, colour and bone.
    std::uint32_t corner(std::uint32_t v) {
        Vertex joined = model_.vertices[v];
        int side = 0;
        for (int i = 1; i < 3; ++i)
            if (std::abs(joined.normal[i]) > std::abs(joined.normal[side])) side = i;
        std::uint64_t key = place(v) << 6 | std::uint64_t(joined.bones[0] & 63);
        key = key << 3 | std::uint64_t(side * 2 + (joined.normal[side] < 0));
        for (int i = 0; i < 3; ++i) key = key << 4 | std::uint64_t(joined.color[i] >> 4);
        const auto [found, fresh] = corners_.try_emplace(key, std::uint32_t(model_.vertices.size()));
        if (fresh) joined.at = spots_[place(v)].at, model_.vertices.push_back(joined);
        return found->second;
    }

private:
    struct Spot {
        vec3 at;
        float weight = -1;
        std::uint32_t body;
    };
    Model& model_;
    float size_;
    std::unordered_map<std::uint64_t, Spot> spots_;
    std::unordered_map<std::uint64_t, std::uint32_t> corners_;
    std::vector<std::uint32_t> bodies_;   // what hangs together: each leads to another one, the last to itself
    std::vector<Box> boxes_;

    std::uint32_t last(std::uint32_t body) {
        while (bodies_[body] != body) body = bodies_[body] = bodies_[bodies_[body]];
        return body;
    }
    std::uint32_t bodyOf(std::uint32_t v) { return last(spots_[place(v)].body); }

    void add(const std::uint32_t* triangle) {   // the biggest one decides where a cell's corner lies
        const vec3 at[] = {model_.vertices[triangle[0]].at, model_.vertices[triangle[1]].at,
                           model_.vertices[triangle[2]].at};
        const float area = glm::length(glm::cross(at[1] - at[0], at[2] - at[0]));
        for (int i = 0; i < 3; ++i) {
            Spot& spot = spots_[place(triangle[i])];
            if (spot.weight < 0) bodies_.push_back(spot.body = std::uint32_t(bodies_.size()));
            if (area > spot.weight) spot.at = at[i], spot.weight = area;
            bodies_[last(spot.body)] = bodyOf(triangle[0]);
        }
    }
};

}   // namespace

Triangles joinNear(Model& model, const Triangles& fine, float cell) {
    Cells cells(model, fine, cell);
    Triangles coarse;
    for (std::size_t i = 0; i < fine.size(); i += 3) {
        const std::uint32_t a = fine[i], b = fine[i + 1], c = fine[i + 2];
        if (cells.isPole(a))
            coarse.insert(coarse.end(), {a, b, c});
        else if (cells.place(a) != cells.place(b) && cells.place(b) != cells.place(c) &&
                 cells.place(c) != cells.place(a))
            coarse.insert(coarse.end(), {cells.corner(a), cells.corner(b), cells.corner(c)});
    }
    return coarse;
}

}   // namespace picture
