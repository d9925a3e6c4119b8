#include "run/HitRules.h"

namespace {

// Away from the obstacle, unless he is on his way there himself.
int pushOf(const Contact& contact) {
    const float toTarget = contact.strafeTarget - contact.hero.x, toObstacle = contact.obstacle.x - contact.hero.x;
    if (toTarget * toObstacle < 0) return 0;
    return toObstacle < 0 ? 1 : -1;
}

bool canBeJumped(const Contact& contact) {
    using enum ObstacleObject::ObstacleType;
    return contact.type == JUMP_ONLY || contact.type == JUMP_SLIDE;
}

Verdict scrapeInJump(const Contact& contact) {
    if (contact.insideZ) return {};
    const float beside = std::abs(contact.obstacle.x - contact.hero.x);
    const int push = beside > 0.1f ? pushOf(contact) : 0;
    if (contact.water && push != 0) return {HitKind::Splash, 0, true};
    return {HitKind::Stumble, push, true};
}

}   // namespace

Verdict judge(const Contact& contact, const HitLimits& limits) {
    if (contact.soonAfterAnother) return {HitKind::Crash, contact.pushed ? 0 : pushOf(contact), false};

    const bool beside = std::abs(contact.obstacle.x - contact.hero.x) >= limits.sideways && !contact.insideX;
    const bool above = contact.jumping && contact.hero.y > limits.height;
    if (canBeJumped(contact) && contact.jumping) return beside || above ? scrapeInJump(contact) : Verdict{};
    if (!beside) return {};
    if (canBeJumped(contact)) return {HitKind::Stumble, pushOf(contact), true};
    if (contact.water) return {HitKind::Splash, 0, true};
    return {HitKind::Stumble, pushOf(contact), true};
}
