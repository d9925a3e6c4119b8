#pragma once

#include "picture/picture.h"

#include <string>

// A photo from the network as a badge: small, round and with a rim, as friendly as the drawn faces. Empty when the file
// is no picture. Any thread may call.
picture::Image facePicture(const std::string& file);
