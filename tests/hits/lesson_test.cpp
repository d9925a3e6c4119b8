// The first ride of a newcomer.
#include "base/Globals.h"
#include "intro/PopUpSkipFTUE.h"
#include "tests/Ride.h"
#include "widgets/toast.h"
#include "widgets/widgets.h"
#include "world/TutorialTrigger.h"

namespace {

struct Lesson : Ride {
    Lesson() : Ride(1, true) {}

    // What the sign asks for; nothing without it.
    std::string asked() const {
        const Object& sign = *InfiniteObjectGenerator::instance->TutorialArrow;
        return sign.isActive() ? sign.child("Text")->get<Label>()->text : "";
    }

    void obey(const std::string& text) {
        if (text == "Jump!") hero().jump(false);
        if (text == "Slide!") hero().slide();
        if (text == "Left!" || text == "Right!") hero().changeSlots(text == "Right!");
    }
};

TEST(Lesson, WhoObeysTheSignLearnsItAll) {
    Lesson lesson;
    std::string asked;
    std::set<std::string> learned;
    for (int frame = 0; frame < 60 * 60 && lesson.game->showTutorial; ++frame) {
        if (const std::string now = lesson.asked(); now != asked) lesson.obey(asked = now), learned.insert(now);
        EXPECT_FALSE(lesson.game->goBackinTutorial) << "after " << asked;
        lesson.wait(World::frameLength * 1.01);
    }
    EXPECT_EQ(learned, (std::set<std::string>{"", "Jump!", "Slide!", "Left!", "Right!"}));
    EXPECT_FALSE(lesson.game->showTutorial);
    EXPECT_FALSE(lesson.data->getTutorialState());
    EXPECT_FALSE(lesson.hero().slowDownWorld);
}

TEST(Lesson, HitsSendHimBackAndNothingElse) {
    Lesson lesson;
    float furthest = 0;
    int ways = 0;
    for (bool back = false; lesson.game->gameActive && ways < 3 && furthest < 500;) {
        lesson.wait(World::frameLength * 1.01);
        furthest = std::max(furthest, lesson.hero().totalMoveDistance);
        if (std::exchange(back, lesson.game->goBackinTutorial) && !back) ++ways;
    }
    EXPECT_EQ(ways, 3);
    EXPECT_LT(furthest, 80);
    EXPECT_TRUE(lesson.game->gameActive);
    EXPECT_TRUE(lesson.game->showTutorial);
}

// Whether he does nothing, taps the arrow, or has skipped the lesson.
TEST(Lesson, TellsHowToSteerUntilOneDoes) {
    Lesson lesson;
    const auto isTold = [&] {
        lesson.wait(0.5);
        const Object* words = World::current().find("Toast");
        return words && words->get<Panel>()->alpha > 0 &&
               words->get<Toast>()->label->text == Globals::GetText("Toast_Swipe");
    };
    while (!lesson.game->goBackinTutorial) lesson.wait(0.02);
    EXPECT_TRUE(isTold());
    TutorialTrigger::endLesson();
    lesson.game->godMode = true;
    lesson.wait(3);
    EXPECT_FALSE(isTold());
    lesson.interface.perform("tap 300 600");
    EXPECT_TRUE(isTold());
    lesson.interface.perform("left");
    lesson.wait(3);
    lesson.interface.perform("tap 300 600");
    EXPECT_FALSE(isTold());
}

// Even in the middle of a jump, while the world waits for him.
TEST(Lesson, WhoSkipsItRidesOnAFreeRoadAndIsNeverAskedAgain) {
    Lesson lesson;
    while (lesson.asked() != "Jump!") {
        lesson.obey(lesson.asked());
        lesson.wait(0.02);
    }
    lesson.obey("Jump!");
    lesson.wait(0.1);
    PopupManager::GetInstance()->ActivatePopUp<PopUpSkipFTUE>(Popup::SkipFTUE);
    lesson.wait(0.5);
    ASSERT_TRUE(lesson.interface.perform("tap Yes"));
    lesson.wait(3);
    EXPECT_FALSE(lesson.game->showTutorial);
    EXPECT_FALSE(lesson.data->getTutorialState());
    EXPECT_FALSE(lesson.hero().slowDownWorld);
    EXPECT_TRUE(lesson.game->gameActive);
    EXPECT_FALSE(lesson.game->gamePaused);
    EXPECT_TRUE(lesson.hero().onGround);
    EXPECT_GT(lesson.hero().forwardSpeed, 12 * World::frameLength);
    EXPECT_EQ(lesson.asked(), "");
}

}   // namespace
