// Pictures between two steps, for monitors that show others than the game takes: all is a share of its way from where
// it was before the last step to where it is now. What was hidden, or jumps, is there at once.
#pragma once

#include "picture/pose.h"

namespace engine {

class Between {
public:
    // Before a step, for everything that is shown; `whose` tells it again.
    void start();
    void add(const void* whose, const picture::Item& item);
    void add(const void* whose, const picture::Particles* effect);
    void add(const void* whose, const picture::Camera& lens);

    // For the next picture. A share of 1 is the last step itself.
    void show(float share);
    picture::Item on(const void* whose, picture::Item item);
    const picture::Particles* on(const void* whose, const picture::Particles* effect, bool moves) const;
    picture::Camera on(const void* whose, picture::Camera lens) const;

private:
    struct Place {
        const void* whose;
        picture::mat4 before;
    };
    struct Figure {
        const picture::Pose* pose = nullptr;
        decltype(picture::Pose::bones) before;
        picture::Pose onItsWay;
        float share = 1;   // that it shows
    };
    Figure* find(const picture::Pose* pose);
    picture::mat4 place(const void* whose, const picture::mat4& now) const;
    const picture::Pose* pose(const picture::Pose* now);

    std::vector<Place> places_;   // by whose they are
    std::vector<Figure> figures_;
    std::size_t known_ = 0;   // of them; the others only keep their memory
    std::int64_t frame_ = -1;
    float share_ = 1;
};

}   // namespace engine
