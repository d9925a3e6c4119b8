// One value, with all that it holds, as binary records. Stores of saved games may be written that way. Only plain data:
// nothing is ever made by a type's name.
#pragma once

#include "plugins/core/Value.h"

std::string writeObject(const Value& object);
std::optional<Value> readObject(std::string_view bytes);   // none when damaged
bool readRecord(std::string_view bytes, Value& to);        // false, and `to` stays, when they hold no record
