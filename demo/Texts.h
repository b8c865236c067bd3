#pragma once

#include <string>

#include "libs/base/Json.h"

namespace demo {

// Puts the English dictionary together from all files in the folder. If two files have different texts for a
// key, the first one is used, and a warning is logged. Features and buildings that open at a certain level
// also get a text with that level.
Json::Object JoinTexts(const std::string& folder);

}  // namespace demo
