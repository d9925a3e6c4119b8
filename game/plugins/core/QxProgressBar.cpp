/*
 * Shows and hides two kinds of native busy signs by calling static Java methods. The Show calls
 * with a layout store position and padding, hand the picture paths over if the Java side has none
 * yet, and end in the plain ShowProgressBar, which sends the stored values. On platforms that
 * aren't like Android no Java call is made, though the stored values still change.
 */
#include "plugins/core/QxProgressBar.h"

#include "plugins/core/AndroidNativeManager.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/QxPluginsLogs.h"

namespace {

using Native = AndroidNativeManager;
constexpr const char* CLASS_FRAMES = "com.velmoragames.plugins.progressbar.ProgressBarManager";
constexpr const char* CLASS_CIRCLE = "com.velmoragames.plugins.progressbar.circle.ProgressBarCircleManager";

// The phone keeps the pictures: they are handed over once.
bool needsPictures(const char* className) {
    return DeviceInfoManager::IsAndroidLike() && !Native::CallStatic<bool>(className, "isImagesAlreadyInitialized");
}

// Puts the Android context in front of the parameters, so the Java methods called through it take
// it first.
template<class... Parameters> void tell(const char* className, const char* method, const Parameters&... parameters) {
    if (DeviceInfoManager::IsAndroidLike())
        Native::CallStatic(className, method, Native::GetContextForAndroid(), parameters...);
}

std::string picture(const std::string& name) { return "VelmoraGamesPlugins/ProgressBar/" + name + ".png"; }

}   // namespace

void QxProgressBar::ShowFrameProgressBar(ProgressBarPosition layoutPosition, int totalImagesNumber,
                                         int timeInSecToCompleteAnimation, int newPadding) {
    position = nameOf(layoutPosition), padding = newPadding;
    // Once the pictures are there, the number and time of a later call have no effect; its
    // position and padding still do.
    if (needsPictures(CLASS_FRAMES)) {
        std::string paths;
        // Joined by commas: a count of 3 gives the paths of 0.png, 1.png and 2.png, with no comma
        // at the end.
        for (int i = 0; i < totalImagesNumber; ++i) paths += (i > 0 ? "," : "") + picture(std::to_string(i));
        if (totalImagesNumber > 0)
            tell(CLASS_FRAMES, "setImageAndLayoutForFrameProgressBar", timeInSecToCompleteAnimation, paths);
        else
            QxPluginsLogs::Log(
                "QxprogressBar.ShowFrameProgressBar()->>totalImagesNumber should be greater than 0, current: " +
                std::to_string(totalImagesNumber));
    }
    ShowProgressBar();
}

void QxProgressBar::ShowProgressBar() { tell(CLASS_FRAMES, "showProgressBar", position, padding); }
void QxProgressBar::HideProgressBar() { tell(CLASS_FRAMES, "hideProgressBar"); }

void QxProgressBar_Circle::ShowProgressBar(ProgressBarPosition layoutPosition, int imageToRotateCount,
                                           const std::vector<RotationDirection>& rotationDirection,
                                           int rotateDegreeConstant, int newPadding) {
    position = nameOf(layoutPosition), padding = newPadding;
    if (needsPictures(CLASS_CIRCLE)) {
        phone::Texts turning;
        for (int i = 0; i < imageToRotateCount; ++i) turning.push_back(picture("loading_rotate_" + std::to_string(i)));
        // A count of 0 or less leaves the list empty, and the one picture without a number is used
        // instead.
        if (turning.empty()) turning.push_back(picture("loading_rotate"));
        phone::Numbers directions;
        // Sent as numbers, Forward as 0 and Reverse as 1, so the order of the enum is part of the
        // agreement with Java.
        for (const RotationDirection direction : rotationDirection) directions.push_back(int(direction));
        tell(CLASS_CIRCLE, "setImagesAndLayout", turning, picture("loading_not_rotate"), directions,
             rotateDegreeConstant);
    }
    ShowProgressBar();
}

void QxProgressBar_Circle::ShowProgressBar() {
    QxPluginsLogs::Log("QxProgressBar.ShowProgressBar()->>Called, IsProgressBarActive:{0}", IsProgressBarActive);
    // Holds what was asked for last, on other platforms too, as only tell looks at the platform.
    IsProgressBarActive = true;
    tell(CLASS_CIRCLE, "showProgressBar", position, padding);
}

void QxProgressBar_Circle::HideProgressBar() {
    QxPluginsLogs::Log("QxProgressBar.HideProgressBar()->>Called, IsProgressBarActive:{0}", IsProgressBarActive);
    IsProgressBarActive = false;
    tell(CLASS_CIRCLE, "hideProgressBar");
}
