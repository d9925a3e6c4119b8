#include "phone/Phone.h"

#include "engine.h"

namespace phone {

std::string externalStorage() { return app().dataFolder + "/phone"; }

}   // namespace phone
