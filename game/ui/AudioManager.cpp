#include "ui/AudioManager.h"

COMPONENT(AudioManager);

void AudioManager::playSoundEffect(SoundEffects) {}
void AudioManager::PlaySoundEffectWithDelay(SoundEffects, float) {}
void AudioManager::playloopableSoundEffects(bool, SoundEffects) {}
void AudioManager::playBackgroundMusic(bool, const Sound&, float) {}
void AudioManager::FadeLoopAbleMusic(float) {}
void AudioManager::StopMusicFade() {}
void AudioManager::StartFadeIn(SoundSource*, float, float) {}
void AudioManager::StartFadeOut(SoundSource*, float, float) {}
void AudioManager::PauseMusic() {}
void AudioManager::PlayTriggerZoneAudio(bool, const Sound&, bool, float) {}
void AudioManager::MuteTriggerZone(bool) {}
void AudioManager::StartAutoDisable() {}
void AudioManager::ResetTriggerZone() {}
void AudioManager::soundEffectsSwitched() {}
void AudioManager::onCreate() { instance = this; }
void AudioManager::onAppPause(bool) {}
Ref<SoundSource> AudioManager::playerFor(SoundEffects) const { return {}; }
void AudioManager::closeVoiceGate() {}
Task AudioManager::playLater(SoundEffects, float) { co_return; }
Task AudioManager::fadeTo(Ref<SoundSource>, float, float) { co_return; }
Task AudioManager::fadeToRunMusic(float) { co_return; }
Task AudioManager::endZoneAfterItsLength() { co_return; }
std::vector<Ref<SoundSource>> AudioManager::players() const { return {}; }
