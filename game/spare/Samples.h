// For those who make the game: put one on an object of a scene to try something out. None is in what players get.
#pragma once

#include "engine.h"

using namespace engine;

// A line in the second language, with its short i before the letter that it follows: for fonts that don't move it.
class Demo : public Component {
public:
    static std::string withSignsMoved(std::string text);
    void onStart() override;
};

// Lists what a JSON text holds.
class DemoJson : public Component {
public:
    FIELD(std::string, json);
    void onStart() override;
};

// Gives the parts of a skeleton other names, so that two of them can stand side by side.
class RenameHierarchy : public Component {
public:
    enum class RenameMode { Add, Rename };

    FIELD(RenameMode, mode) = RenameMode::Add;
    FIELD(std::string, toOperateOn) = "Bip001";   // only what has this in its name, and stands on such a thing
    FIELD(std::string, toAdd) = " 1";

    void RenameChilds(Object& root) const;

private:
    void RenameRecursively(Object& object) const;
};

// What a tester's script does, step by step: data/AutoTestTool/AutoTestScenarioSO.json.
struct AutoTestScenarioSO {
    struct Step {
        FIELD(std::string, ClassName);
        FIELD(std::string, MethodName);
        FIELD(float, WaitTime);   // seconds
        FIELD(bool, isOneTimeStep);
    };
    using Steps = std::vector<Step>;
    FIELD(Steps, steps);

    static AutoTestScenarioSO Load();
};

// Where a model's light lies on the pictures of baked light. Materials keep the numbers; this town's light isn't baked.
class SetLightmapsManually : public Component {
public:
    FIELD(int, m_lightmapIndex) = 255;
    FIELD(float, m_lightmapTilingX) = 1;
    FIELD(float, m_lightmapTilingY) = 1;
    FIELD(float, m_lightmapOffsetX) = 0;
    FIELD(float, m_lightmapOffsetY) = 0;
    FIELD(bool, m_bSetOnStart);
    FIELD(bool, m_setLightmapValues);

    void onStart() override;
    void SetLMManually();
    void GetLightmapValues();
};

struct IOSCanOpenURL {
    static bool CheckUrl(const std::string&) { return false; }   // this is another phone
};
