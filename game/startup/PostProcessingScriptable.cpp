#include "startup/PostProcessingScriptable.h"

#include "stage/stage.h"
#include "startup/QualityLevel.h"

COMPONENT(PostProcessingScriptable);

void PostProcessingScriptable::onStart() {
    Stage* stage = Stage::current();
    if (!stage || !stage->renderer()) return;
    setEnabled(QualityLevel::m_iQualityLevel > 1);
    stage->renderer()->quality.glow = {isEnabled() ? m_iBloomIterations : 0, m_fBloomThreshold, m_fBloomIntensity,
                                       m_fBloomBlurSize / 2};
}
