// Things that the hero could throw at what is in his way. No scene has any yet.
#pragma once

#include "engine.h"

using namespace engine;

// Flies straight ahead of the hero and comes back after a while, or when it touches what can be destroyed. That stays
// whole.
class ThrowableObject : public Component {
public:
    enum class eWeaponState { StandBy, Active };

    FIELD(float, thrust);   // metres a second
    FIELD(float, WeaponHeight);
    FIELD(float, _resetTime) = 2;   // seconds

    void setWeaponState(eWeaponState state);
    void onFrame() override;
    void onTriggerEnter(Collider& other) override;
};

// A tap throws the next of a few weapons, where the game's `WeaponObject` has this.
class WeaponHandler : public Component {
public:
    FIELD(int, _NoOfThrowableObjects);
    FIELD(Ref<Object>, _Template);

    void onStart() override;
    MESSAGE(ThrowObject)();

private:
    std::vector<Ref<ThrowableObject>> _PoolObjects;
    std::size_t m_currentweaponIndex = 0;
};

// Ends at the first thing that it meets, and breaks it if it can.
class ProjectileObject : public Component {
public:
    FIELD(float, speed);             // metres a second
    FIELD(float, destroyDistance);   // metres

    void fire(Vector3 position, const Quaternion& rotation);
    void onFrame() override;
    void onTriggerEnter(Collider& other) override;

private:
    float distanceTravelled = 0;
};

// On the hero: fires projectiles, one after the other.
class ProjectileManager : public Component {
public:
    FIELD(Ref<Object>, projectileTemplate);
    FIELD(Vector3, spawnPositionOffset);   // as the hero is turned
    FIELD(float, reloadTime);              // seconds, both
    FIELD(float, fireDelay);

    bool canFire() const { return gameTime() > fireTime + reloadTime; }
    void fire();
    MESSAGE(reset)() { stopTask<&ProjectileManager::doFire>(); }

private:
    Task doFire();

    double fireTime = -1e9;
    std::vector<Ref<ProjectileObject>> pool;
};
