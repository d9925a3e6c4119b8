#include "spare/LoadingPictures.h"

#include "app/run.h"
#include "base/Saved.h"

COMPONENT(MoviePlayer);
COMPONENT(LoadingBar);
COMPONENT(LoadingAnim);

void MoviePlayer::onStart() {
    nextButton->setActive(false);
    loadingPanelNaan->setActive(false);
    game = loadInBackground("Main");
    game->activate = false;
    callLater(2, [this] { nextButton->setActive(bStoryBoardFinished = true); });
}

void MoviePlayer::onFrame() {
    if (loadingPanelNaan->isActive()) return loadingPanelNaan->turn(up, 20);
    if (bStoryBoardFinished && !fingers().empty()) startTask(leave());
}

Task MoviePlayer::leave() {
    loadingPanelNaan->setActive(true);
    co_await seconds(0.2);
    Saved<int>{"StoryBoardShown"} = 1;
    game->activate = true;
}

void LoadingBar::onStart() { startTask(Loading()); }

Task LoadingBar::Loading() {
    static constexpr const char* tips[] = {
        "Complete missions to Level Up and earn rewards",  "Jump over to dodge the car",
        "Your score multiplier increases as you level-up", "Upgrade the duration of your power-ups from the store",
        "Purchase one time boosts from the store",         "Complete daily challenges for amazing rewards",
        "A free Gift Box is available every four hours",   "Keep a check on your stats for your performance",
        "Compete with your friends and challenge them",
    };
    for (;; co_await seconds(3)) get<Label>()->text = tips[effectsRandom().range(0, int(std::size(tips)))];
}

void LoadingAnim::onEnable() { startTask(AnimateTextures()); }

Task LoadingAnim::AnimateTextures() {
    for (bool second = false;; second = !second) {
        _LoadingImage->sprite = second ? "Loading0" : "Loading";
        co_await realSeconds(0.15);
    }
}
