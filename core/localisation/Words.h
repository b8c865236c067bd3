#pragma once

#include <string_view>

#include "libs/base/Namespaces.h"

namespace localisation {

// Returns the letters of any script, digits and underscores at the beginning of a text.
std::string_view LeadingWord(std::string_view text);

}  // namespace localisation
