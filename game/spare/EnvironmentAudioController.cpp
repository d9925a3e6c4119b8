#include "spare/EnvironmentAudioController.h"

#include "base/DataManager.h"

COMPONENT(EnvironmentAudioController);

void EnvironmentAudioController::onEnable() { audioSource->setEnabled(DataManager::instance->getSFXState()); }

void EnvironmentAudioController::onAppPause(bool paused) { paused ? audioSource->pause() : audioSource->resume(); }
