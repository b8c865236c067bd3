#pragma once

#include <string>

#include "libs/base/Json.h"

namespace demo {

// Puts the English dictionary together from all files in the folder. If two files have different texts for a
// key, the first one is used, and a warning is logged. For each feature or building that opens at a certain
// level of the player, a text with that level is added.
Json::Object JoinTexts(const std::string& folder);

}  // namespace demo
