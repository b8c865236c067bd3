#pragma once

#include <string_view>

#include "libs/base/Namespaces.h"

namespace localisation {

// The letters of any script, digits and underscores that a text begins with.
std::string_view LeadingWord(std::string_view text);

}  // namespace localisation
