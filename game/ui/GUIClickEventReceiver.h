#pragma once

#include "engine.h"
#include "ui/ClickType.h"

#include <initializer_list>

// Stands on pages, for their back key, and on some buttons, and does what its click type says. Other buttons send
// messages.
class GUIClickEventReceiver : public Component {
public:
    STATIC(bool, enableGameBlockerPopup);   // while something is awaited, no button does anything

    FIELD(ClickType, clickType);

    MESSAGE(OnClick)();
    MESSAGE(OnButton_Back)() { OnClick(); }   // from a button that does what the panel's back key does
};

// What click types do. Each theme has a list of its own, `static const ClickActions actions{{ClickType::Stats, ...}};`.
// A type without an action only sounds; none has two.
struct ClickActions {
    using Action = void (*)(GUIClickEventReceiver& clicked);
    ClickActions(std::initializer_list<std::pair<ClickType, Action>> actions);
};
