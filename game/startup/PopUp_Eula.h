#pragma once

#include "ui/PopupManager.h"
#include "widgets/widgets.h"

// The terms, shown again from the settings.
class PopUp_Eula : public PopUpBase {};
