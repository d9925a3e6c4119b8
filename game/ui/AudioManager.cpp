#include "ui/AudioManager.h"

#include "base/DataManager.h"
#include "run/ChaseController.h"
#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "world/InfiniteObjectGenerator.h"

#include <algorithm>

COMPONENT(AudioManager);

void AudioManager::onCreate() {
    instance = this;
    const auto sources = object->getAllInChildren<SoundSource>();
    backgroundAudio = sources.at(0);
    for (std::size_t i = 0; i < soundEffectsAudio.size(); ++i) soundEffectsAudio[i] = sources.at(1 + i);
    soundEffectsLoopAudio = sources.at(5);
    triggerZoneAudio = sources.at(6);

    for (const auto& [name, clips] : effects) {
        int effect = 0;
        if (enumNames<SoundEffects>().find(name, effect))
            clipsOf[std::size_t(effect)] = clips;
        else
            logError("There is no sound effect " + name);
    }
}

// --- Effects ---

// An effect without clips of its own repeats what its player sounded last.
void AudioManager::playSoundEffect(SoundEffects soundEffect) {
    if (!DataManager::instance->getSFXState()) return;
    const auto player = playerFor(soundEffect);
    if (!player) return;
    if (!clipsOf[std::size_t(soundEffect)].empty()) player->sound = anotherTake(soundEffect);
    for (const auto& other : soundEffectsAudio)   // one clip twice in a frame is only louder
        if (other != player && other->isPlaying() && other->time() == 0 && other->sound == player->sound) return;
    player->pitch = soundEffect == SoundEffects::NanCollected ? pitchCoin
                    : soundEffect == SoundEffects::Jump_Sound ? effectsRandom().range(0.85f, 1.f)
                                                              : 1;
    player->play();
    if (soundEffect == SoundEffects::Orrin_Laugh || soundEffect == SoundEffects::Vesko_Laugh ||
        soundEffect == SoundEffects::Grodok_Taunt)
        closeVoiceGate();
}

void AudioManager::stopSoundEffect(SoundEffects soundEffect) {
    for (const auto& player : soundEffectsAudio)
        if (isTake(player->sound, soundEffect)) player->stop();
}

bool AudioManager::isTake(const Sound& sound, SoundEffects soundEffect) const {
    const Clips& clips = clipsOf[std::size_t(soundEffect)];
    return std::ranges::find(clips, sound) != clips.end();
}

// Never the same twice, if there are others. The boss's arm has one alone.
const Sound& AudioManager::anotherTake(SoundEffects soundEffect) {
    const Clips& clips = clipsOf[std::size_t(soundEffect)];
    if (soundEffect == SoundEffects::GrodokAttackSfx) return clips.front();
    std::size_t& last = lastTake[std::size_t(soundEffect)];
    last += std::size_t(effectsRandom().range(1, std::max(int(clips.size()), 2)));
    return clips[last %= clips.size()];
}

// What only goes along with a ride, or with a hit.
bool AudioManager::makesRoom(const Sound& sound) const {
    using enum SoundEffects;
    static constexpr std::array lesser{NanCollected, BikeLoopSFX, StrafeSfx,  BikeStrafeSFX,
                                       JumpSfx,      Landing,     SlideSound, DizzySfx};
    return std::ranges::any_of(lesser, [&](SoundEffects effect) { return isTake(sound, effect); });
}

// A free one; else the one that makes room and has sounded longest.
Ref<SoundSource> AudioManager::playerFor(SoundEffects soundEffect) const {
    for (const auto& player : soundEffectsAudio)
        if (!player->isPlaying()) return player;
    if (soundEffect == SoundEffects::NanCollected || soundEffect == SoundEffects::BikeLoopSFX) return nullptr;
    Ref<SoundSource> oldest;
    for (const auto& player : soundEffectsAudio)
        if (makesRoom(player->sound) && (!oldest || player->time() > oldest->time())) oldest = player;
    return oldest;
}

void AudioManager::closeVoiceGate() {
    if (!playSound) return;
    playSound = false;
    callLater(6, [] { playSound = true; });
}

void AudioManager::PlaySoundEffectWithDelay(SoundEffects soundEffect, float time) {
    callLater(time, [this, soundEffect] { playSoundEffect(soundEffect); });
}

// It can always be ended, also when the player has just switched the effects off.
void AudioManager::playloopableSoundEffects(bool play, SoundEffects soundEffect) {
    if (!play) return soundEffectsLoopAudio->stop();
    if (!DataManager::instance->getSFXState()) return;
    if (soundEffect == SoundEffects::Rocket_Expulsion) soundEffectsLoopAudio->sound = Rocket_Expulsion;
    soundEffectsLoopAudio->play();
}

void AudioManager::PauseMusic() {
    for (const auto& player : soundEffectsAudio) player->stop();
}

// --- Music ---

// None while the hero falls. A pause and the offer to get up again share a soft one.
Sound AudioManager::musicOfMoment() const {
    const GameManager& game = *GameManager::instance;
    if (!game.shouldPlayerRun || game.isOver) return backgroundMusic_Menu;
    if (game.waits || game.isReviveActive) return Pause;
    if (!game.gameActive) return {};
    if (game.fliesInPot()) return tobrinFlightMode;
    return game.isBossFightActive ? bossFightBG : backgroundMusic_InGame;
}

// Drums join when it gets fast, or the neighbour is near.
void AudioManager::onFrame() {
    if (const Sound now = musicOfMoment(); now != moment) changeMusic(std::exchange(moment, now));

    const bool rides = GameManager::instance->gameActive;
    const bool fast = rides && PlayerController::instance->forwardSpeed >= drumSpeed * frameTime();
    const bool chased = rides && ChaseController::instance && ChaseController::instance->isVisible();
    backgroundAudio->layer = fast || chased;
}

// A festival's drums are heard instead of the ride's music, and of no other. After a pot's flight it comes softly.
void AudioManager::changeMusic(const Sound& before) {
    const bool rides = moment == backgroundMusic_InGame;
    StopMusicFade();
    MuteTriggerZone(!rides);
    backgroundAudio->volume = rides && triggerZoneActive ? 0 : musicVolume;
    if (!moment) return backgroundAudio->stop();
    if (rides && before == tobrinFlightMode) return FadeLoopAbleMusic(4.5f);
    playBackgroundMusic(true, moment);
}

// During a run, a paused track already changes to the one that is to follow.
void AudioManager::playBackgroundMusic(bool play, const Sound& clip, float) {
    play = play && DataManager::instance->getMusicState();
    if (!play) backgroundAudio->pause();
    if (clip && clip == playingClip && backgroundAudio->isPlaying()) return;
    if (clip && (play || GameManager::instance->gameActive)) backgroundAudio->sound = clip;
    if (play) backgroundAudio->play();
    if (clip) playingClip = clip;
}

void AudioManager::FadeLoopAbleMusic(float fade) {
    StopMusicFade();
    startTask(fadeToRunMusic(fade));
}

void AudioManager::StopMusicFade() {
    stopTask<&AudioManager::fadeToRunMusic>();
    endMusicFade();
}

// The music gets back the volume that the fade has taken.
void AudioManager::endMusicFade() {
    if (std::exchange(fading, false)) backgroundAudio->volume = volumeBeforeFade;
}

Task AudioManager::fadeToRunMusic(float fade) {
    if (fade <= 0 || !DataManager::instance->getMusicState()) co_return;
    fading = true;
    volumeBeforeFade = backgroundAudio->volume;
    co_await fadeTo(backgroundAudio, 0, fade);
    backgroundAudio->stop();
    endMusicFade();
    playBackgroundMusic(true, backgroundMusic_InGame);
}

void AudioManager::StartFadeIn(SoundSource* source, float targetVolume, float fade) {
    stopTask(fadeIn);
    if (source->volume < targetVolume) fadeIn = startTask(fadeTo(source, targetVolume, fade));
}

void AudioManager::StartFadeOut(SoundSource* source, float targetVolume, float fade) {
    stopTask(fadeOut);
    if (source->volume > targetVolume) fadeOut = startTask(fadeTo(source, targetVolume, fade));
}

// Holds still while the run is paused; ends with the sound.
Task AudioManager::fadeTo(Ref<SoundSource> source, float targetVolume, float fade) {
    if (fade <= 0 || !DataManager::instance->getMusicState()) co_return;
    const float speed = (targetVolume - source->volume) / fade;
    while (source->isPlaying() && (targetVolume - source->volume) * speed > 0) {
        if (!GameManager::instance->gamePaused) source->volume = source->volume + speed * frameTime();
        co_await nextFrame();
    }
}

// --- The drums of a festival ---

// The music makes way for them, and comes back some metres later.
void AudioManager::playDrums() {
    if (!triggerZoneActive) {
        PlayTriggerZoneAudio(true, randomInt(0, 2) == 0 ? ganeshaDrum2 : ganeshaDrum1, true, 0);
        triggerZoneActive = true;
        if (DataManager::instance->getMusicState()) {
            StartFadeOut(backgroundAudio, 0, 0.8f);
            StartFadeIn(triggerZoneAudio, 0.35f, 0.8f);
        }
    }
    StartAutoDisable();
}

void AudioManager::PlayTriggerZoneAudio(bool play, const Sound& clip, bool pauseIt, float volume) {
    if (play) {
        if (clip) triggerZoneAudio->sound = clip;
        triggerZoneAudio->play();
        triggerZoneAudio->volume = volume;
    } else if (triggerZoneAudio->isPlaying()) {
        pauseIt ? triggerZoneAudio->pause() : triggerZoneAudio->stop();
    }
}

void AudioManager::MuteTriggerZone(bool toggle) { triggerZoneAudio->mute = toggle; }

void AudioManager::StartAutoDisable() { restartTask(endZoneAfterItsLength()); }

Task AudioManager::endZoneAfterItsLength() {
    const float end = InfiniteObjectGenerator::instance->CurrentMovingDistance + zoneLength;
    while (InfiniteObjectGenerator::instance->CurrentMovingDistance < end) co_await nextFrame();
    endZone();
}

void AudioManager::endZone() {
    triggerZoneActive = false;
    StartFadeIn(backgroundAudio, musicVolume, 1);
    StartFadeOut(triggerZoneAudio, 0, 1);
}

void AudioManager::ResetTriggerZone() {
    stopTask<&AudioManager::endZoneAfterItsLength>();
    endZone();
    triggerZoneAudio->pause();
    MuteTriggerZone(false);
}

// --- Another app is in front ---

void AudioManager::onAppPause(bool paused) {
    if (!paused) {
        for (const auto& source : pausedByApp) source->resume();
        return;
    }
    pausedByApp.clear();
    for (SoundSource* source : object->getAllInChildren<SoundSource>())
        if (source->isPlaying()) pausedByApp.push_back(source), source->pause();
}
