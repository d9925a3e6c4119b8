#pragma once

#include "world/design/Canvas.h"

// Makes the game's level of what was designed, and finds what is wrong with it. Every fault is told with its place.
class LevelEditor {
public:
    using PlatformSOData = PlatformData;   // a layout is designed as the game reads it

    LevelDesign levelDesign;
    PlatformGroupCanvas platformCanvas;
    GrodokAttackPatternCanvas attackCanvas;
    std::vector<PlatformSOData> platformSODatas;
    ObstacleGroup obstacleGroup;

    void read(const std::string& folder);   // the files of canvases.py
    bool writeCanvases(const std::string& folder) const;
    bool assemble(
        const LevelDesign::Templates& templates);   // the level, of what was read; false: something has a fault

    bool LoadCanvasToData();   // false: a canvas has a fault, and the level stays as it was
    void SetStartNodeIndices();
    void SetPlatformData();
    void LoadObstacleGroupData();

    bool SanityCheck() const;        // true: each piece of road has its layout and its scenery
    bool BlockerNodeCheck() const;   // true: some node is a dead end
    void checkNumbers(const LevelDesign::Templates& templates) const;   // does all exist that is named?

    std::string text() const;   // the level as a file, a record in each line
};

// For --check. The first looks at the level that players have; the second replaces it by the one in the folder, if that
// has no fault.
void checkLevel(const LevelDesign::Templates& templates);
bool publishLevel(const std::string& folder, const std::string& file, const LevelDesign::Templates& templates);
