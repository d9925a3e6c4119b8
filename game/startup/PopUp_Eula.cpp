#include "startup/PopUp_Eula.h"

COMPONENT(PopUp_Eula);
