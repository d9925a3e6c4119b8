#include "startup/AgeScroller.h"

#include "ads/AdMediationManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "sound/sound.h"
#include "startup/AgeGateManager.h"
#include "startup/BGImageManager.h"
#include "startup/PartnerPermissions.h"

#include <algorithm>
#include <cmath>
#include <ctime>

COMPONENT(AgeScroller);

void AgeScroller::onCreate() {
    if (webSync && app().online) dashAfterAge = int(AgeGateManager::LegalAge());
    const std::time_t now = utcMilliseconds() / 1000 + localOffsetMinutes() * 60;
    wheel.emplace(std::gmtime(&now)->tm_year + 1900, minAge, dashAfterAge, minYear);
    BGImageManager::HideAndDestroyImage();   // there is something to show
    showWhatIsNext();
    showYears();
    placeRows();
}

void AgeScroller::showWhatIsNext() {
    const bool isKnown = AgeGateManager::Age() >= 0;
    object->setActive(!isKnown);
    terms->setActive(isKnown);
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

// Whichever year is nearest to the middle takes it.
void AgeScroller::roll(float way) {
    away += way;
    while (std::abs(away) > rowHeight / 2) Scroll(away > 0 ? -1 : 1), get<SoundSource>()->play();
}

// A touchpad sends many small steps.
void AgeScroller::OnScroll(float way) {
    constexpr float notch = 200;            // of a mouse wheel
    if (way * scrolled < 0) scrolled = 0;   // turned back
    scrolled += way;
    const int years = int(scrolled / notch);
    scrolled -= float(years) * notch;
    speed = 0, Scroll(-years);
}

void AgeScroller::OnPress(bool pressed) {
    held = pressed;
    if (pressed) wandered = isRolling() ? rowHeight : 0, speed = 0;   // who stops it chooses nothing
}

void AgeScroller::OnDrag(Vector2 way) {
    wandered += std::abs(way.x) + std::abs(way.y);
    roll(way.y);
    speed = way.y / frameTime();
}

void AgeScroller::OnClick() {
    constexpr float trembling = 30;
    if (wandered > trembling) return;
    const Vector3 touched = cellTexts[0]->object->parent()->toLocal({Interface::current().lastTouch(), 0});
    speed = 0, Scroll(int(std::round((touched.y - away) / rowHeight)));
}

void AgeScroller::onFrame() {
    const float time = frameTime();
    if (held)
        speed *= 0.7f;   // a finger that rests doesn't throw
    else if (isRolling())
        roll(speed * time), speed -= speed * std::min(2.5f * time, 1.f);
    else
        away -= away * std::min(scrollSpeed * time, 1.f);
    placeRows();
}

// The farther from the middle, the smaller and paler; at the rim a year is gone.
void AgeScroller::placeRows() {
    const float rim = float(cellTexts.size()) / 2;
    for (std::size_t i = 0; i < cellTexts.size(); ++i) {
        const float row = rim - 0.5f - float(i) + away / rowHeight, far = std::abs(row);
        Label& year = *cellTexts[i];
        year.object->setLocalPosition({0, row * rowHeight, 0});
        year.object->setLocalScale(Vector3(lerp(1, inActiveScale, far)));
        year.color.a = lerp(1, 0.35f, far) * std::clamp((rim - far) * 2, 0.f, 1.f);
    }
}

void AgeScroller::SelectAge() {
    AgeGateManager::setAge(float(wheel->age()));
    settings().saveQuickly();
    QxPlugins::AdMediation::AdMediationManager::InitializeAdMediation(AgeGateManager::Age());
    showWhatIsNext();
    if (AgeGateManager::IsMinor() && !OnMinorAgeSelection.message.empty()) return OnMinorAgeSelection.send(object);
    FirebaseAnalyticsManager::SendAnalyticEvent_User_Age(AgeGateManager::Age(), AgeGateManager::IsMinor());
    askPartnerPermissions([] {});
}
