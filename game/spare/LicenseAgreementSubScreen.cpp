#include "engine.h"

// Marks a page of the terms.
class LicenseAgreementSubScreen : public engine::Component {};
COMPONENT(LicenseAgreementSubScreen);
