#pragma once

#include "base/FirebaseAnalyticsManager.h"
#include "engine.h"

class PlayerController;

// A step of the first lesson. From here to the row that asks for it, a sign shows the swipe; whoever hits something is
// sent back and tries again.
class TutorialTrigger : public Component {
public:
    struct Swipe {
        float angle;
        const char* text;
    };
    STATIC(int, stagesDone) = 0;   // in this process

    FIELD(A_TutorialStage, stage);         // what is learned here; None: the lesson is over
    FIELD(A_TutorialStage, stageBefore);   // what the player has learned when he comes here
    FIELD(float, rowDistance) = 25;        // metres from here
    FIELD(float, moveDistance) = 7;        // so near, a jump or a slide is in time, and the world waits for it

    static void tryAgain();
    static void endLesson();

    void onFrame() override;
    void onTriggerEnter(Collider& other) override;
    void onDisable() override;

private:
    const Swipe* askedFor() const;   // null: the player does well
    float wayToRow() const;
    void show(const Swipe* swipe);
    void letWorldWait(bool wait);
    void reportStage() const;

    bool reached = false;
    const Swipe* shown = nullptr;
    bool worldWaits = false;
};
