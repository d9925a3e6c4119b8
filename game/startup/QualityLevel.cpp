#include "startup/QualityLevel.h"

#include "ads/AdMediationManager.h"
#include "core/letters.h"
#include "plugins/online/SessionVariables.h"
#include "stage/stage.h"
#include "startup/AgeGateManager.h"
#include "startup/ForceUpdatePopup.h"
#include "startup/LicenseAgreement.h"
#include "startup/PartnerPermissions.h"

#include <algorithm>
#include <optional>

COMPONENT(QualityCheck);

namespace {

constexpr int lowDisplay = 700;   // dots; only weak machines have one

struct Model {
    int number, quality;
};
struct Family {
    const char* name;
    std::vector<Model> models;    // with rising numbers
    int enoughMemory = 1 << 30;   // with more, it is the best in any case
};

const std::vector<Family>& families() {
    static const std::vector<Family> all = {
        {"adreno",
         {{200, 0},
          {205, 0},
          {220, 3},
          {225, 3},
          {302, 0},
          {305, 1},
          {306, 1},
          {320, 1},
          {330, 4},
          {405, 1},
          {420, 5}}},
        {"sgx", {{520, 0}, {530, 0}, {531, 0}, {535, 0}, {540, 1}, {543, 3}, {544, 3}, {545, 4}, {554, 4}, {600, 5}}},
        {"mali", {{400, 0}, {450, 1}, {610, 2}, {628, 4}, {720, 1}, {760, 5}}, 2000},
        {"tegra", {{2, 0}, {3, 0}, {4, 1}}, 1500},
    };
    return all;
}

// The first number in a text; -1: one that is too long.
std::optional<int> firstNumber(const std::string& text) {
    const auto from = text.find_first_of("0123456789");
    if (from == text.npos) return {};
    const std::string digits = text.substr(from, text.find_first_not_of("0123456789", from) - from);
    return digits.size() > 9 ? -1 : std::stoi(digits);
}

}   // namespace

// A chip that isn't known is a desktop's, and good enough for everything.
int QualityLevel::GetQualityLevel(const std::string& chip, int memoryMegabytes) {
    const std::string name = inSmallLetters(chip);
    for (const Family& family : families()) {
        if (name.find(family.name) == name.npos) continue;
        if (memoryMegabytes > family.enoughMemory) return 5;
        const auto number = firstNumber(name);
        const auto model =
            !number ? family.models.begin() : std::ranges::lower_bound(family.models, *number, {}, &Model::number);
        return model == family.models.end() ? family.models.back().quality : model->quality;
    }
    return name.find("intel") != name.npos ? 4 : 5;
}

void QualityLevel::Initialize() {
    m_iQualityLevel = ForceHighQuality                   ? 5
                      : app().displayHeight < lowDisplay ? 0
                                                         : GetQualityLevel(app().graphicsChip, app().memoryMegabytes);
    if (Stage* stage = Stage::current(); stage && m_iQualityLevel < 4) stage->setQuality(m_iQualityLevel > 1 ? 6 : 7);
}

void QualityCheck::onStart() {
    app().keepScreenOn = true;
    QualityLevel::Initialize();
    if (Stage* stage = Stage::current(); stage && stage->renderer())
        stage->renderer()->quality.scale = std::min(stage->renderer()->quality.scale, resolutionShare);
    startTask(goOn());
}

Task QualityCheck::goOn() {
    co_await object->getInChildren<ForceUpdatePopup>(Hidden::Include)->askForUpdate();
    SessionVariables::areKept = true;
    if (AgeGateManager::Age() < 0 || !LicenseAgreement::isAccepted()) co_return loadScene("LegalPermissions");
    QxPlugins::AdMediation::AdMediationManager::InitializeAdMediation(AgeGateManager::Age());
    askPartnerPermissions([] { loadScene("Splash"); });
}
