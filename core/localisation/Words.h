#pragma once

#include <string_view>

#include "libs/base/Namespaces.h"

namespace localisation {

// Returns the word at the beginning of a text, or an empty text if there is none. Words consist of letters of
// any alphabet, digits and underscores.
std::string_view LeadingWord(std::string_view text);

}  // namespace localisation
