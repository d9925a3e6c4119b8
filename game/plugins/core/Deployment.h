// Keys and addresses of the one who runs the servers, from data/deployment.json. Any thread may ask.
#pragma once

#include <string>

std::string deployment(const std::string& name);   // empty, and told so, when the file has no such entry
