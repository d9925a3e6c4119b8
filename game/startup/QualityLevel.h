#pragma once

#include "engine.h"

using namespace engine;

// How good a picture this machine can draw, from 0 to 5.
struct QualityLevel {
    STATIC(int, m_iQualityLevel) = 5;
    STATIC(bool, ForceHighQuality) = false;

    static void Initialize();                                                   // chooses it
    static int GetQualityLevel(const std::string& name, int memoryMegabytes);   // of a graphics chip
};

// The second scene: chooses the picture's quality, asks whether there is a newer game, and leads on: to the terms,
// or to somebody who has accepted them, to the game.
class QualityCheck : public Component {
public:
    FIELD(float, resolutionShare) = 1;   // of the window's width and height
    void onStart() override;

private:
    Task goOn();
};
