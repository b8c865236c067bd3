#pragma once

#include <string_view>

#include "libs/base/Namespaces.h"

namespace localisation {

// Returns the word (letters of any alphabet, digits, underscores) at the beginning of a text, or an empty
// text.
std::string_view LeadingWord(std::string_view text);

}  // namespace localisation
