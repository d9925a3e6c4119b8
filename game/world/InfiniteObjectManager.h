#pragma once

#include "base/PowerUpTypes.h"
#include "world/InfiniteObject.h"
#include "world/LevelDesign.h"
#include "world/ShuffleData.h"

// All templates of the track by kind, and the pools of their copies.
class InfiniteObjectManager : public Component {
public:
    using Templates = std::vector<Ref<InfiniteObject>>;

    STATIC(Ref<InfiniteObjectManager>, instance);

    // The level names them by their places in these lists: game/world/design/templates.md.
    FIELD(Templates, platforms);
    FIELD(Templates, scenes);
    FIELD(Templates, obstacles);
    FIELD(Templates, powerUps);
    FIELD(Templates, coins);
    FIELD(Templates, dailyChallengeLetters);
    FIELD(Templates, collectibles);
    FIELD(Templates, festivalItems);
    FIELD(Templates, specialObstacles);
    FIELD(Ref<Object>, startupObjects);   // the road on which a ride begins
    FIELD(int, spares) = 24;              // obstacles and groups of coins, of each, made before a ride could need them

    // The bags from which the next ones are drawn.
    ShuffleData powerUpsIndices;
    ShuffleData collectibleIndices;
    int mysterybox_SpawnCount = 0;   // reward boxes made since the player last opened one

    void onCreate() override;
    void onStart() override;

    const Templates& templatesOf(ObjectType type) const;
    PowerUpTypes powerUpAt(int localIndex) const;                          // None: its file is damaged
    LevelDesign::Templates templatesForLevel() const;                      // what a level may name
    Ref<InfiniteObject> objectFromPool(int localIndex, ObjectType type);   // not yet laid
    Ref<Object> createStartupObjects();
    void deactivateCollidables();   // everything on the road
    void DisableSpecialObstacles();

    void SetPowerupFrequency(PowerUpTypes type, int frequency);   // that one comes so many times more often
    void AddPowerupFrequency(PowerUpTypes type, int frequency);   // and that one, too

private:
    struct Pool {
        std::vector<Ref<InfiniteObject>> clones;
        std::size_t next = 0;
    };

    Task makeSpares();
    void addClone(Pool& pool, int localIndex, ObjectType type);
    int templateToCopy(int localIndex, ObjectType type);

    std::array<std::vector<Pool>, std::size_t(ObjectType::Last)> pools;
    std::array<Ref<Object>, std::size_t(ObjectType::Last)> parents;   // where idle copies wait
};
