#include "rewards/MysteryBoxTimer.h"

#include "base/DataManager.h"
#include "base/SavedMoment.h"
#include "phone/DeviceClock.h"
#include "ui/LocalPushNotification.h"

#include <algorithm>

COMPONENT(MysteryBoxTimer);

namespace {

SavedMoment readyAt{"unbiasedTimerGacha"};
Saved<bool> firstTaken{"FirstTimeGacha"};

}   // namespace

std::string clockText(std::int64_t milliseconds) {
    const int seconds = int(std::max<std::int64_t>(milliseconds, 0) / 1000);
    char text[16];
    std::snprintf(text, sizeof text, "%d:%02d:%02d", seconds / 3600, seconds / 60 % 60, seconds % 60);
    return text;
}

// A saved game that has lost the end of the wait, or has one that can't be true, begins it anew.
void MysteryBoxTimer::onCreate() {
    instance = this;
    const std::int64_t end = readyAt.get(), latest = deviceMilliseconds() + WaitingTime * 1000ll;
    if (firstTaken && (end == 0 || end > latest)) readyAt.set(latest);
}

// The very first one is ready at once.
std::int64_t MysteryBoxTimer::left() {
    if (!firstTaken) return 0;
    const std::int64_t wait = readyAt.get() - deviceMilliseconds();
    return std::clamp<std::int64_t>(wait, 0, WaitingTime * 1000ll);
}

std::string MysteryBoxTimer::TotalTimeRemaining() { return clockText(left()); }

void MysteryBoxTimer::SpeedUpMysteryBox(int seconds) { readyAt.set(readyAt.get() - seconds * 1000ll); }

void MysteryBoxTimer::onFrame() {
    const bool ready = !GachaLock();
    const int boxes = DataManager::instance->GetNumOfMysteryBoxCollected() + ready;
    if (_Notification) {
        _Notification->setActive(boxes > 0);
        _Notification->getInChildren<Label>(Hidden::Include)->text = std::to_string(boxes);
    }
    if (!_Timer) return;
    _Timer->object->setActive(!ready);
    if (!ready) _Timer->text = TotalTimeRemaining();
}

void MysteryBoxTimer::OnClickTimerMysteryBox() {
    firstTaken = true;
    readyAt.set(deviceMilliseconds() + WaitingTime * 1000ll);
    LocalPushNotification::Instance()->ScheduleLocalNoti_Message(
        "Coin Doublers, Speed Boosts and what not. Claim your Free Gift Box NOW!", "Data For Developer Message", 1001,
        WaitingTime * 1000ll);
}
