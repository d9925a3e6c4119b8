// What clips may call on their own object, beside what all of them do. {"12": "PlayTruckJump"}
#pragma once

#include "engine.h"
#include "stage/animator.h"
#include "stage/emitter.h"
#include "ui/AudioManager.h"

using namespace engine;

// On the hero.
class RiderCalls : public Component {
public:
    MESSAGE(PlayCatchAnimation)() { get<Animator>()->set("HoldonCatch", true); }
    MESSAGE(PlayTruckJump)() { pulse("TruckJump"); }
    MESSAGE(PlayCarCrash)();
    MESSAGE(SetBikeMode)(int mode) { get<Animator>()->set("BikeMode", float(mode)); }
    MESSAGE(ResetSlow)();
    MESSAGE(EnableHoverBoard)(int on);   // while he rides it; 0 hides it
    MESSAGE(PlaySuperSonicSpeedVFX)(int on);
    MESSAGE(WaitAndResumeParticles)();
    void PlayParticleSystem(Emitter& particle, bool paused, bool isparticlepause);

private:
    void pulse(const char* move);
};

// On whoever runs ahead of him.
class EnemyCalls : public Component {
public:
    MESSAGE(PlayLaughSFX)();
    MESSAGE(BossFightRewardSFX)();
    MESSAGE(ShowReviveEffect)();   // five seconds later
    MESSAGE(StartAttacking)() {}
    MESSAGE(ReachedPanjaPoint)() {}
};

// On the stage behind the menu. What else its timeline may call by number: NarrativeManager, AnimationEventReciever.
class NarrativeCalls : public Component {
public:
    FIELD(std::vector<Ref<Object>>, vfx);
    FIELD(SoundEffects, voiceOver) = SoundEffects::Last;

    MESSAGE(PlayVFX)(int i) { vfx.at(std::size_t(i))->setActive(true); }
    MESSAGE(PlayVoiceOver)();
    MESSAGE(SwitchToPlayerController)();
};
