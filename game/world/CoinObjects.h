#pragma once

#include "world/ObstacleObject.h"

// A coin. Once touched it flies to the hero, and counts when it reaches him.
class CoinObject : public CollidableObject {
public:
    FIELD(float, collectSpeed) = 0.3f;             // metres in a hundredth of a second
    FIELD(float, rotationSpeed) = 1.2f;            // 0: it stands still
    FIELD(float, rotationDelay);                   // seconds until it turns
    FIELD(Vector3, collectPoint) = {0, 1, 1.5f};   // seen from the hero
    FIELD(Ref<Object>, glow);

    int coinValue = 0;

    void onCreate() override;
    void onEnable() override { object->setLocalRotation(startTurn), stands = rotationDelay; }   // a row turns in step
    void onTriggerStay(Collider& other) override;
    void onLateFrame() override;
    void onDisable() override;

    void collectCoin();

private:
    void flyToHero();

    bool collect = false;   // on its way to him
    Vector3 fromHero{0, 0, 0};
    Vector3 startLocalPosition{0, 0, 0};   // its place in the row
    Quaternion startTurn = noTurn;
    float stands = 0;   // seconds
};

// Coins along the path of a jump that begins here.
class JumpCoinGroup : public CollidableObject {
public:
    FIELD(AutoJumperType, jumperType) = AutoJumperType::None;
    FIELD(float, jumpVelocity);   // upward, at the start
    FIELD(float, gravity) = 30;
    FIELD(int, singleCoinIndex) = 14;   // which coin of the pool
    FIELD(float, curveFraction) = 1;    // the share of the path that has coins

    using CollidableObject::orient;
    void onCreate() override;
    void orient(PlatformObject& parent, Vector3 position, const Quaternion& rotation) override;
    void deactivate() override;

    void SpawnCoins(PlatformObject& platform);
    void RemoveCoins();

private:
    float heroSpeedHere() const;

    std::vector<Ref<CoinObject>> coins;
};

// A ramp or trampoline, with the coins of the jump that it gives.
class CoinGroupSpawner : public ObstacleObject {
public:
    FIELD(Ref<JumpCoinGroup>, jumpCoinGroup);

    using ObstacleObject::orient;
    void orient(PlatformObject& parent, Vector3 position, const Quaternion& rotation) override;
    void deactivate() override;
    void onTriggerEnter(Collider&) override {}   // no obstacle
};
