// Numbers that count up to their value.
#pragma once

#include "widgets/widgets.h"

using namespace engine;

// From the number that a label shows to a balance, in ten steps or by ones.
Task countTo(Ref<Label> label, int balance);

// A result of the run, from 0 in a second, with a pulse. Enabling it begins anew; at the end it switches itself off.
class ResultCount : public Component {
public:
    void onEnable() override;
    void onFrame() override;

private:
    virtual int value() const = 0;
    float progress = 0;
    int most = 0;
};

class ScoreAnimation : public ResultCount {
    int value() const override;
};
class CoinsRollingAnimation : public ResultCount {
    int value() const override;
};
class GemsRollingAnimation : public ResultCount {
    int value() const override;
};
