#pragma once

#include "world/PathCheck.h"

class AIAnimationController;
class BakerMotor;

// A bot that rides one node, so that its designer sees whether it can be passed.
class BakerAgent : public Component {
public:
    FIELD(float, castDistance) = 7;     // metres that it looks ahead in its own lane
    FIELD(float, indentDistance) = 1;   // and so many more in the others

    void onCreate() override;
    void onLateFrame() override;

    void StartRun();
    void ResetAI();

private:
    void Checkpath();
    void TakeVerticalDecision(ObstacleObject::ObstacleType type);
    void goAround();
    bool isExit(SlotPosition lane) const;

    Ref<BakerMotor> motor;
    Ref<PathCheck> path;
    Ref<AIAnimationController> animationController;
};
