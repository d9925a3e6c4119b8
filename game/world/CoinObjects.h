#pragma once

#include "world/ObstacleObject.h"

// A coin. Once touched it flies to the hero, and counts when it reaches him.
class CoinObject : public CollidableObject {
public:
    FIELD(float, collectSpeed) = 0.5f;
    FIELD(float, rotationSpeed);   // 0: it stands still
    FIELD(float, rotationDelay);   // seconds, so that a row turns like a wave
    FIELD(Ref<Object>, glow);

    int coinValue = 0;

    void onCreate() override;
    void onEnable() override;
    void onFrame() override;
    void onDisable() override;
    void onTriggerEnter(Collider& other) override;
    void onTriggerStay(Collider& other) override;

    void collectCoin();
};

// Coins along the path of a jump that begins here.
class JumpCoinGroup : public CollidableObject {
public:
    FIELD(AutoJumperType, jumperType);
    FIELD(float, jumpVelocity);         // upward, at the start
    FIELD(int, singleCoinIndex) = 14;   // which coin of the pool
    FIELD(float, curveFraction) = 1;    // the share of the path that has coins

    void orient(PlatformObject& parent, Vector3 position, const Quaternion& rotation) override;
    void SpawnCoins();
};

// A ramp or trampoline, with the coins of the jump that it gives.
class CoinGroupSpawner : public ObstacleObject {
public:
    FIELD(Ref<JumpCoinGroup>, jumpCoinGroup);

    void orient(PlatformObject& parent, Vector3 position, const Quaternion& rotation) override;
    void onTriggerEnter(Collider&) override {}   // no obstacle
};
