#pragma once

#include "engine.h"

using namespace engine;

// The soft glow around what is bright, as the camera's scene wants it. Machines of low quality do without.
class PostProcessingScriptable : public Component {
public:
    FIELD(int, m_iBloomIterations) = 2;
    FIELD(float, m_fBloomThreshold) = 0;
    FIELD(float, m_fBloomIntensity) = 1;
    FIELD(float, m_fBloomBlurSize) = 2;

    void onStart() override;
};
