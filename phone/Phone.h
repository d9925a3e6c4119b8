// What an Android phone gives the game. Only this folder knows that the phone is simulated.
#pragma once

#include <string>

namespace phone {

std::string externalStorage();   // the folder that stands for the phone's shared storage

}   // namespace phone
