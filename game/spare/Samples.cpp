#include "spare/Samples.h"

#include "core/json.h"
#include "stage/model.h"
#include "widgets/widgets.h"

#include <algorithm>

COMPONENT(Demo);
COMPONENT(DemoJson);
COMPONENT(RenameHierarchy);
COMPONENT(SetLightmapsManually);

std::string Demo::withSignsMoved(std::string text) {
    constexpr std::string_view sign = "\u093F";
    for (std::size_t at = text.find(sign, 1); at < text.size(); at = text.find(sign, at + sign.size())) {
        std::size_t letter = at - 1;
        while (letter > 0 && (text[letter] & 0xC0) == 0x80) --letter;
        const auto from = text.begin() + std::ptrdiff_t(letter), to = text.begin() + std::ptrdiff_t(at);
        if (*from != ' ') std::rotate(from, to, to + sign.size());   // it stays within its word
    }
    return text;
}

void Demo::onStart() { get<Label>()->text = withSignsMoved("मार्विक की साइकिल सबसे तेज़ निकली"); }

static void list(const Json& value) {
    if (value.is_string()) logNote(value.get<std::string>());
    if (!value.is_structured()) return;
    for (const auto& [key, inner] : value.items()) {
        if (value.is_object()) logNote(key);
        list(inner);
    }
}

void DemoJson::onStart() {
    if (Json document; parseJson(json, "the sample", document)) list(document);
}

void RenameHierarchy::RenameChilds(Object& root) const {
    for (Object* child : root.children()) {
        if (child->name().find(toOperateOn) == std::string::npos) continue;
        if (mode == RenameMode::Add) child->setName(child->name() + " 1");
        RenameRecursively(*child);
    }
}

void RenameHierarchy::RenameRecursively(Object& object) const {
    for (Object* child : object.children()) {
        if (child->name().find(toOperateOn) == std::string::npos) continue;
        child->setName(mode == RenameMode::Add ? child->name() + toAdd : toAdd);
        RenameRecursively(*child);
    }
}

AutoTestScenarioSO AutoTestScenarioSO::Load() {
    const std::string file = "data/AutoTestTool/AutoTestScenarioSO.json";
    AutoTestScenarioSO scenario;
    fromJson(readFile(file), scenario, file);
    return scenario;
}

// The fields, and the numbers of the material that keep them.
static constexpr std::pair<const char*, float SetLightmapsManually::*> placement[] = {
    {"_LightmapTilingX", &SetLightmapsManually::m_lightmapTilingX},
    {"_LightmapTilingY", &SetLightmapsManually::m_lightmapTilingY},
    {"_LightmapOffsetX", &SetLightmapsManually::m_lightmapOffsetX},
    {"_LightmapOffsetY", &SetLightmapsManually::m_lightmapOffsetY},
};

void SetLightmapsManually::onStart() {
    if (!m_bSetOnStart) return;
    m_setLightmapValues = true;
    SetLMManually();
}

void SetLightmapsManually::SetLMManually() {
    if (!std::exchange(m_setLightmapValues, false)) return;
    Material& material = get<Model>()->material;
    material.set("_LightmapIndex", float(m_lightmapIndex));
    for (const auto& [name, field] : placement) material.set(name, this->*field);
}

void SetLightmapsManually::GetLightmapValues() {
    const Material& material = get<Model>()->material;
    m_lightmapIndex = int(material.get("_LightmapIndex"));
    for (const auto& [name, field] : placement) this->*field = material.get(name);
    m_bSetOnStart = true;
}
