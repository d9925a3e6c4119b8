#include "startup/AgeScroller.h"

#include "ads/AdMediationManager.h"
#include "app/run.h"
#include "run/FirebaseAnalyticsManager.h"
#include "startup/AgeGateManager.h"

#include <algorithm>
#include <cmath>
#include <ctime>

COMPONENT(AgeScroller);

void AgeScroller::onCreate() {
    const std::time_t now = utcMilliseconds() / 1000;
    wheel.emplace(std::gmtime(&now)->tm_year + 1900, minAge, dashAfterAge);
    object->setActive(AgeGateManager::Age() < 0);
    showYears();
}

void AgeScroller::showYears() {
    const int middle = int(cellTexts.size()) / 2;
    for (int row = 0; row < int(cellTexts.size()); ++row)
        cellTexts[std::size_t(row)]->text = wheel->captionAt(row - middle);
    activeButton->setActive(wheel->hasYear());
    disabledButton->setActive(!wheel->hasYear());
}

// The rows start from where the old ones were, and glide into place.
void AgeScroller::Scroll(int dir) {
    wheel->turn(dir);
    away += float(dir) * rowHeight;
    showYears();
}

void AgeScroller::onFrame() {
    followFinger();
    away -= away * std::min(scrollSpeed * frameTime(), 1.f);
    rows->setLocalPosition({0, away, 0});
}

// A swipe over the wheel turns it, too.
void AgeScroller::followFinger() {
    if (fingers().empty()) return void(held = 0);
    const float at = fingers().front().position.y;
    if (held == 0) held = at;
    const float row = rowHeight * float(app().screenSize.y) / ScreenRoot::height;
    for (; at - held > row; held += row) Scroll(-1);
    for (; held - at > row; held -= row) Scroll(1);
}

void AgeScroller::SelectAge() {
    AgeGateManager::setAge(float(wheel->age()));
    settings().saveQuickly();
    QxPlugins::AdMediation::AdMediationManager::InitializeAdMediation(AgeGateManager::Age());
    FirebaseAnalyticsManager::SendAnalyticEvent_User_Age(AgeGateManager::Age(), AgeGateManager::IsMinor());
    object->setActive(false);
}
