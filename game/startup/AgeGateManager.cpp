#include "startup/AgeGateManager.h"

#include "base/Saved.h"
#include "plugins/core/PluginsManager.h"

namespace {

constexpr float usualLegalAge = 13;

Saved<float> savedAge{"Age_Gate_User_Age", -1};
Saved<float> savedLegalAge{"Age_Gate_Legal_Age", usualLegalAge};

struct Assumed {
    STATIC(bool, adult) = false;
};

}   // namespace

float AgeGateManager::Age() { return savedAge; }
void AgeGateManager::setAge(float age) { savedAge = age; }

// What a server says holds from then on, if it makes sense.
float AgeGateManager::LegalAge() {
    const auto remote = parseNumber<std::int32_t>(PluginsManager::GetVariableValue("Legal_Age", std::string()));
    if (remote && *remote > 0) savedLegalAge = float(*remote);
    return savedLegalAge > 0 ? savedLegalAge.get() : usualLegalAge;
}

bool AgeGateManager::IsMinor() { return Age() < 0 ? !Assumed::adult : Age() < LegalAge(); }
void AgeGateManager::assumeAdult() { Assumed::adult = true; }
