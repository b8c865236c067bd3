#pragma once

#include <string>

#include "libs/base/Json.h"

namespace demo {

// The English dictionary: the texts of every file in the folder, without those that the client brings along.
// A key that two files fill in different ways is logged as a warning. What waits for a level has that number
// as a text.
Json::Object JoinTexts(const std::string& folder);

}  // namespace demo
