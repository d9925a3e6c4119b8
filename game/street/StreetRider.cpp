#include "street/StreetRider.h"

#include "street/StreetGame.h"

#include <algorithm>
#include <cmath>

COMPONENT(StreetRider);

void StreetRider::onStart() {
    animator = get<Animator>();
    animator->set("Speed", 14);
    StreetGame::instance->onPauseGame.add(this, &StreetRider::onPauseGame);
}

void StreetRider::onPauseGame(bool paused) {
    setEnabled(!paused);
    animator->speed = paused ? 0 : 1;
    paused ? dust->pause() : dust->play();
}

void StreetRider::follow(Vector2 swipe) {
    const bool onGround = object->position().y == 0;
    if (std::abs(swipe.x) > std::abs(swipe.y)) {
        const int wanted = std::clamp(lane + (swipe.x > 0 ? 1 : -1), -1, 1);
        if (wanted == std::exchange(lane, wanted)) return;
        startTask(pulse(swipe.x > 0 ? "RunRightStrafe" : "RunLeftStrafe"));
        strafeSound->play();
    } else if (swipe.y > 0 && onGround) {
        upward = jumpSpeed;
        animator->set("JumpVariation", float(effectsRandom().range(0, 2)));
        animator->trigger("Jump");
        jumpSound->play();
    } else if (swipe.y < 0) {
        slide();
    }
}

Task StreetRider::pulse(std::string parameter) {
    animator->set(parameter, true);
    co_await realSeconds(0.1);
    animator->set(parameter, false);
}

void StreetRider::slide() {
    animator->trigger(object->position().y > 0 ? "RunSlide2" : "RunSlide1");
    slideSound->play();
    upward = std::min(upward, -jumpSpeed);   // out of a jump, straight down
    slideLeft = slideDuration;
    setHeight(0.6f);
}

void StreetRider::setHeight(float height) {
    auto body = get<CapsuleCollider>();
    body->height = height, body->center.y = height / 2;
}

void StreetRider::onFrame() {
    Vector3 place = object->position();
    const float before = place.y;
    place.x = smoothTowards(place.x, float(lane) * laneWidth, sideways, strafeTime, frameTime());
    upward -= gravity * frameTime();
    place.y = std::max(place.y + upward * frameTime(), 0.f);
    if (place.y == 0) upward = 0;
    object->setPosition(place);
    dust->rate = place.y > 0 ? 0 : 24;
    if (slideLeft > 0 && (slideLeft -= frameTime()) <= 0) setHeight(1.5f);
    if (before > 0 && place.y == 0) {
        startTask(pulse("OnGround"));
        landingSound->play();
    }
}

void StreetRider::onTriggerEnter(Collider& other) {
    if (other.object->tag() == "Coin") return collect(*other.object);
    animator->trigger("MatkiCrash");
    crashSound->play();
}

// Coins in a row climb the scale.
void StreetRider::collect(Object& coin) {
    constexpr int scale[] = {0, 2, 4, 5, 7, 9, 10, 12};
    coinsInRow = gameTime() - lastCoin < 0.4 ? coinsInRow + 1 : 0;
    lastCoin = gameTime();
    StreetGame::instance->addCoin();
    coin.setActive(false);
    sparkle->play();
    coinSound->pitch = std::exp2(float(scale[std::min(coinsInRow, 7)]) / 12);
    coinSound->play();
}
