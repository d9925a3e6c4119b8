#pragma once

#include "world/ShuffleData.h"

#include "engine.h"

// In the order of the bends: each goes over into one beside it.
enum class CurveTypes { RightTop, RightBottom, LeftBottom, LeftTop };

// Metres by which the road has moved aside and up, 100 m ahead.
struct CurveConfig {
    FIELD(std::string, name);
    FIELD(Vector4, nearCurve);
    FIELD(Vector4, farCurve);
};

// Bends the picture of the straight road, now this way, now that.
class CurvatureController : public Component {
public:
    FIELD(float, curveSpeed) = 10;
    FIELD(CurveTypes, activeCurve) = CurveTypes::RightTop;
    FIELD(std::vector<CurveConfig>, curveConfigs);   // by CurveTypes
    FIELD(float, minWaitTime) = 25;                  // seconds between two changes
    FIELD(float, maxWaitTime) = 35;
    FIELD(bool, staticCurve) = false;
    FIELD(CurveConfig, staticCurveConfig);

    void onStart() override;
    void onFrame() override;

private:
    const CurveConfig& GetActiveCurve() const;
    void UpdateCurve(float share);
    void ChangeCurve();

    float waitTime = 0, timer = 0;
    ShuffleData left, right;   // the way on from the two lower bends
};
