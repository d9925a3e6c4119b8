// The phone's own sign that the game is busy. It moves on while the game loads.
#pragma once

#include "engine.h"

enum class ProgressBarPosition { RIGHT_TOP, RIGHT_BOTTOM, LEFT_TOP, LEFT_BOTTOM, CENTER };
enum class RotationDirection { Forward, Reverse };

// Numbered pictures, one after the other.
struct QxProgressBar {
    static void ShowFrameProgressBar(ProgressBarPosition layoutPosition, int totalImagesNumber,
                                     int timeInSecToCompleteAnimation, int padding);
    static void ShowProgressBar();   // where it was shown last
    static void HideProgressBar();

private:
    STATIC(std::string, position);
    STATIC(int, padding) = 0;
};

// Pictures that turn over one that doesn't.
struct QxProgressBar_Circle {
    STATIC(bool, IsProgressBarActive) = false;

    static void ShowProgressBar(ProgressBarPosition layoutPosition, int imageToRotateCount,
                                const std::vector<RotationDirection>& rotationDirection, int rotateDegreeConstant,
                                int padding);
    static void ShowProgressBar();   // where it was shown last
    static void HideProgressBar();

private:
    STATIC(std::string, position);
    STATIC(int, padding) = 0;
};
