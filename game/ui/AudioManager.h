// Every sound of the game: one track of music, short effects by name, one looping effect, the drums of a festival.
#pragma once

#include "engine.h"
#include "sound/sound.h"

#include <map>

// Scene files name them for buttons, track objects and intros. Which clips they play stands beside the AudioManager.
enum class SoundEffects {
    ObstacleCollisionSoundEffect,
    CoinSoundEffect,
    PowerUpSoundEffect,
    GUITapSoundEffect,
    DoubleNan,
    Crash,
    TruckCrash,
    TaxiCrash,
    BarrigadeCrash,
    ButtonBack,
    ButtonPress,
    NanCollected,
    NanSpent,
    PurchaseUnsucessful,
    ReviveUsed,
    Stumble,
    Jump_Sound,
    TaxiHorn1,
    TaxiHorn2,
    TaxiMoving,
    CarMoving,
    Shield,
    NanMagnet,
    SpeedBoost,
    backgroundMusic_inGame,
    backgroundMusic_Menu,
    CarCrash,
    Oldman_accident,
    Pause,
    TrampolineSfx,
    SchoolBell,
    SlideSound,
    CheckPointSFX,
    GateOpening,
    Rocket_Expulsion,
    Orrin_Laugh,
    Vesko_Laugh,
    Grodok_Taunt,
    Character_InitialDialogue,
    SafeBox_Opening,
    Collectable_Token,
    Collectable_Magnet,
    Collectable_Shield,
    SafeBox,
    Letters,
    TobrinFlightMode,
    Parachute,
    SpinWheelModeTransitionSound,
    SpinWheelSound,
    SpinButtonSound,
    SpinWheelAmbienceSound,
    GrodokAttackSfx,
    ProjectileSfx,
    GrodokHitSfx,
    GrodokReviveSfx,
    MarvekDeflectSfx,
    GrodokLaughterSfx,
    PortalEntrySfx,
    FlyAwaySfx,
    EnemyNarrativeVO,
    CameraFlash,
    StabbingSFX,
    FinalAttackSFX,
    TrampolineSFX,
    NarrativeRocketSFX,
    BikeLoopSFX,
    BikeStrafeSFX,
    BossFightRewardSFX,
    StrafeSfx,
    JumpSfx,
    DizzySfx,
    SpinWheelCollection,
    PanjaAtackAMS,
    CountDown,
    ObstacleCollisionWater,
    Landing,
    NearMiss,
    PowerUpEnd,
    LevelUp,
    GameOver,
    CounterTick,
    NeighbourSnore,
    NeighbourGrumble,
    GlassBreak,
    MissionDone,
    BicycleBell,
    DoorOpening,
    Last
};

class AudioManager : public Component {
public:
    using Clips = std::vector<Sound>;
    using EffectClips = std::map<std::string, Clips>;

    STATIC(Ref<AudioManager>, instance);
    STATIC(bool, playSound) = true;   // false for 6 seconds after a laugh or taunt; who wants to be sparing asks first

    FIELD(Sound, backgroundMusic_Menu);
    FIELD(Sound, backgroundMusic_InGame);
    FIELD(Sound, nextRideMusic);   // the two take turns, after each ride and each boss
    FIELD(Sound, bossFightBG);
    FIELD(Sound, Pause);
    FIELD(Sound, tobrinFlightMode);
    FIELD(Sound, ganeshaDrum1);
    FIELD(Sound, ganeshaDrum2);
    FIELD(Sound, Rocket_Expulsion);
    FIELD(EffectClips, effects);   // by the names of SoundEffects; one of several is picked
    FIELD(float, musicVolume) = 0.3f;
    FIELD(float, drumSpeed) = 20;    // metres a second from which drums join the music
    FIELD(float, zoneLength) = 70;   // metres that the festival drums are heard after the last trigger

    // The players, in the order in which they stand beside this component.
    Ref<SoundSource> backgroundAudio;
    std::array<Ref<SoundSource>, 4> soundEffectsAudio;
    Ref<SoundSource> soundEffectsLoopAudio;
    Ref<SoundSource> triggerZoneAudio;

    float pitchCoin = 1;
    bool triggerZoneActive = false;
    bool fading = false;   // from one music to the next

    void playSoundEffect(SoundEffects soundEffect);
    void stopSoundEffect(SoundEffects soundEffect);
    void PlaySoundEffectWithDelay(SoundEffects soundEffect, float time);
    void playloopableSoundEffects(bool play, SoundEffects soundEffect);

    Sound musicOfMoment() const;
    void takeTurns() { std::swap(backgroundMusic_InGame, nextRideMusic); }
    // How loud the music is, only this class decides, by what is heard beside it; `volume` changes nothing.
    void playBackgroundMusic(bool play, const Sound& clip, float volume = 0);
    void lowerMusic(float volume) { backgroundAudio->volume = volume; }   // for another sound, until it is raised
    void raiseMusic() { backgroundAudio->volume = musicVolume; }
    void FadeLoopAbleMusic(float fade);   // to the music of a run
    void StopMusicFade();
    void StartFadeIn(SoundSource* source, float targetVolume, float fade);
    void StartFadeOut(SoundSource* source, float targetVolume, float fade);
    void PauseMusic();   // before a video: ends the effects
    void ResumeMusic() {}

    void playDrums();   // of a festival, from here on for some metres
    void PlayTriggerZoneAudio(bool play, const Sound& clip, bool pauseIt, float volume);
    void MuteTriggerZone(bool toggle);
    void StartAutoDisable();   // the drums end zoneLength from here
    void ResetTriggerZone();

    void onCreate() override;
    void onFrame() override;
    void onAppPause(bool paused) override;

private:
    bool isTake(const Sound& sound, SoundEffects soundEffect) const;
    bool makesRoom(const Sound& sound) const;
    Ref<SoundSource> playerFor(SoundEffects soundEffect) const;
    const Sound& anotherTake(SoundEffects soundEffect);
    void closeVoiceGate();
    void changeMusic(const Sound& before);
    Task fadeTo(Ref<SoundSource> source, float targetVolume, float fade);
    Task fadeToRunMusic(float fade);
    void endMusicFade();
    Task endZoneAfterItsLength();
    void endZone();

    std::array<Clips, std::size_t(SoundEffects::Last)> clipsOf;
    std::array<std::size_t, std::size_t(SoundEffects::Last)> lastTake{};
    Sound playingClip;   // asked for last
    Sound moment;        // what belongs to it
    float volumeBeforeFade = 0;
    TaskRef fadeIn, fadeOut;
    std::vector<Ref<SoundSource>> pausedByApp;
};
