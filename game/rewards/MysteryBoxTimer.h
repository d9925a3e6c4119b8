#pragma once

#include "engine.h"
#include "widgets/widgets.h"

// The free reward box that comes every four hours. Stands on each button that offers it; all share one wait.
class MysteryBoxTimer : public Component {
public:
    enum class MysteryBoxSource { NONE, DAILYTIMER, DIWALIGIFT };

    STATIC(Ref<MysteryBoxTimer>, instance);
    STATIC(MysteryBoxSource, m_mysteryboxSource) = MysteryBoxSource::NONE;   // what is opened next
    static constexpr int WaitingTime = 14400;                                // seconds

    FIELD(Ref<Object>, _Notification);   // a badge: so many can be opened
    FIELD(Ref<Label>, _Timer);           // how long it still takes

    void onCreate() override;
    void onFrame() override;

    void OnClickTimerMysteryBox();   // it was taken: begins the next wait

    static std::int64_t left();   // milliseconds; 0: it is ready
    static bool GachaLock() { return left() > 0; }
    static std::string TotalTimeRemaining();
    static void SpeedUpMysteryBox(int seconds);
};

// "3:05:09"
std::string clockText(std::int64_t milliseconds);
