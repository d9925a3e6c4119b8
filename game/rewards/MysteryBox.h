#pragma once

#include "ui/GUIManager.h"

// A reward box, opened by a tap. None can be opened yet.
class MysteryBox : public Component {
public:
    enum class eChestSource { NONE, FREE_BOX, DAILY_CHALLENGE_BOX, DIWALI_REWARD };

    STATIC(GUIState, m_transitionfrom) = GUIState::None;   // the screen to return to
    STATIC(eChestSource, m_ChestSource) = eChestSource::NONE;
};

// The free reward box that comes after some hours.
class MysteryBoxTimer : public Component {
public:
    enum class MysteryBoxSource { NONE, DAILYTIMER, DIWALIGIFT };

    STATIC(Ref<MysteryBoxTimer>, instance);
    STATIC(MysteryBoxSource, m_mysteryboxSource) = MysteryBoxSource::NONE;

    void OnClickTimerMysteryBox() {}   // begins the next wait
};
