#include "world/CurvatureController.h"

#include "run/GameManager.h"
#include "run/PlayerController.h"
#include "stage/camera.h"

COMPONENT(CurvatureController);

void CurvatureController::onStart() {
    waitTime = randomFloat(minWaitTime, maxWaitTime);
    left.collection = right.collection = {-1, 1, -1, 1, -1, 1};
    UpdateCurve(1);
}

void CurvatureController::onFrame() {
    const GameManager& game = *GameManager::instance;
    const bool riding = !game._gamePaused && game.shouldPlayerRun && game.gameActive;
    if (staticCurve || !riding || !PlayerController::instance->isEnabled()) return;
    UpdateCurve(frameTime() * curveSpeed / 200);
    timer += frameTime();
    if (timer < waitTime) return;
    timer = 0;
    waitTime = randomFloat(minWaitTime, maxWaitTime);
    ChangeCurve();
}

const CurveConfig& CurvatureController::GetActiveCurve() const {
    return staticCurve ? staticCurveConfig : curveConfigs.at(std::size_t(activeCurve));
}

void CurvatureController::UpdateCurve(float share) {
    Daylight& daylight = *Daylight::instance;
    const CurveConfig& goal = GetActiveCurve();
    daylight.nearCurve.x = lerp(daylight.nearCurve.x, goal.nearCurve.x, share);
    daylight.nearCurve.y = lerp(daylight.nearCurve.y, goal.nearCurve.y, share);
    daylight.farCurve = goal.farCurve;
}

void CurvatureController::ChangeCurve() {
    int step = 0;
    switch (activeCurve) {
        case CurveTypes::RightTop: step = 1; break;
        case CurveTypes::LeftTop: step = -1; break;
        case CurveTypes::RightBottom: step = right.GetNextShuffledValue(); break;
        case CurveTypes::LeftBottom: step = left.GetNextShuffledValue(); break;
    }
    activeCurve = CurveTypes(int(activeCurve) + step);
}
