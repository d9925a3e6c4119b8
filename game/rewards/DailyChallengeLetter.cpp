#include "rewards/DailyChallengeLetter.h"

#include "rewards/DailyWord.h"
#include "rewards/RewardScreens.h"
#include "run/GameManager.h"
#include "run/isHero.h"
#include "stage/model.h"
#include "ui/AudioManager.h"

COMPONENT(DailyChallengeLetter);

void DailyChallengeLetter::onCreate() {
    CollidableObject::onCreate();
    objectType = ObjectType::Word;
}

void DailyChallengeLetter::onTriggerEnter(Collider& other) {
    if (!GameManager::instance->gameActive || !isHero(other)) return;
    const std::string& model = get<Model>()->file;
    deactivate();
    if (!CollectLetters(model[model.rfind('.') - 1])) return;
    AudioManager::instance->playSoundEffect(SoundEffects::Letters);
    RewardScreens::instance->ShowDailyChallengeNotification();
}
