#include "stage/between.h"

#include "core/maths.h"
#include "core/time.h"
#include "picture/particles.h"

#include <algorithm>
#include <utility>

namespace engine {

using picture::mat4;

namespace {

constexpr float longestStep = 1.5f;   // metres; what moves further was put there
constexpr float leastAlike = 0.94f;   // two turns 20 degrees apart: a wheel that turns further would shrink meanwhile

template<class Matrix> bool turnAlike(const Matrix& a, const Matrix& b) {
    float common = 0, sizes = 0;
    for (int i = 0; i < 3; ++i) {
        const Vector3 from(a[i]), to(b[i]);
        common += 2 * dot(from, to), sizes += dot(from, from) + dot(to, to);
    }
    return common > leastAlike * sizes;
}

mat4 placeOf(picture::vec3 at, const picture::quat& turn = {1, 0, 0, 0}) {
    mat4 place = glm::mat4_cast(turn);
    place[3] = {at, 1};
    return place;
}

}   // namespace

void Between::start() {
    places_.clear(), known_ = 0;
    frame_ = frameCount();
}

void Between::add(const void* whose, const picture::Item& item) {
    places_.push_back({whose, item.place});
    if (!item.pose || find(item.pose)) return;   // a rider has one with all that he wears
    if (known_ == figures_.size()) figures_.emplace_back();
    Figure& figure = figures_[known_++];
    figure.pose = item.pose, figure.before = item.pose->bones, figure.share = 1;
}

void Between::add(const void* whose, const picture::Particles* effect) {
    if (effect) places_.push_back({whose, placeOf(effect->at)});
}

void Between::add(const void* whose, const picture::Camera& lens) {
    places_.push_back({whose, placeOf(lens.at, lens.turn)});
}

Between::Figure* Between::find(const picture::Pose* pose) {
    const auto end = figures_.begin() + std::ptrdiff_t(known_);
    const auto found = std::find_if(figures_.begin(), end, [&](const Figure& one) { return one.pose == pose; });
    return found == end ? nullptr : &*found;
}

void Between::show(float share) {
    share_ = frame_ == frameCount() - 1 ? share : 1;
    if (share_ < 1 && !std::ranges::is_sorted(places_, {}, &Place::whose))
        std::ranges::sort(places_, {}, &Place::whose);
}

picture::Item Between::on(const void* whose, picture::Item item) {
    if (share_ >= 1) return item;
    item.place = place(whose, item.place);
    item.pose = pose(item.pose);
    return item;
}

const picture::Particles* Between::on(const void* whose, const picture::Particles* effect, bool moves) const {
    if (!effect) return nullptr;
    const mat4 now = placeOf(effect->at), then = moves && share_ < 1 ? place(whose, now) : now;
    effect->aside = picture::vec3(then[3] - now[3]);
    return effect;
}

picture::Camera Between::on(const void* whose, picture::Camera lens) const {
    if (share_ >= 1) return lens;
    const mat4 then = place(whose, placeOf(lens.at, lens.turn));
    lens.at = picture::vec3(then[3]);
    lens.turn = glm::normalize(glm::quat_cast(glm::mat3(then)));
    return lens;
}

mat4 Between::place(const void* whose, const mat4& now) const {
    const auto found = std::ranges::lower_bound(places_, whose, {}, &Place::whose);
    if (found == places_.end() || found->whose != whose) return now;
    const mat4& before = found->before;
    if (distance(Vector3(before[3]), Vector3(now[3])) > longestStep) return now;
    mat4 place = now;
    for (int i = turnAlike(before, now) ? 0 : 3; i < 4; ++i) place[i] = glm::mix(before[i], now[i], share_);
    return place;
}

const picture::Pose* Between::pose(const picture::Pose* now) {
    Figure* figure = now ? find(now) : nullptr;
    if (!figure || figure->before.size() != now->bones.size()) return now;
    picture::Pose& pose = figure->onItsWay;
    if (std::exchange(figure->share, share_) == share_) return &pose;
    pose.model = now->model, pose.bones = now->bones;
    for (std::size_t i = 0; i < pose.bones.size(); ++i) {
        const auto& before = figure->before[i];
        auto& bone = pose.bones[i];
        if (!turnAlike(before, bone)) continue;
        for (std::size_t row = 0; row < 3; ++row) bone[row] = glm::mix(before[row], bone[row], share_);
    }
    return &pose;
}

}   // namespace engine
