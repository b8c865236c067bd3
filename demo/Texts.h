#pragma once

#include <string>

#include "libs/base/Json.h"

namespace demo {

// The English dictionary: the texts of every file in the folder, without those that the client brings along.
// A key that two files fill in different ways is logged as a warning. For features and buildings that open at
// a level, there is a text with that number.
Json::Object JoinTexts(const std::string& folder);

}  // namespace demo
