// One value, with all that it holds, as binary records (MS-NRBF). Earlier editions of the game wrote their stores
// that way, and read ours. Only plain data: nothing is ever made by a type's name.
#pragma once

#include "plugins/core/Value.h"

std::string writeObject(const Value& object);
std::optional<Value> readObject(std::string_view bytes);   // none when damaged
