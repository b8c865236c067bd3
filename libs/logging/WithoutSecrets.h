#pragma once

#include <string>
#include <string_view>

#include "libs/base/Namespaces.h"

namespace logging {

// Returns the text with "***" in place of every value whose name hints at a secret: tokens, passwords,
// signatures, session and device ids. Finds them in addresses, forms and JSON, also in JSON inside these. Use
// it for all logged texts to or from a server.
std::string WithoutSecrets(std::string_view text);

}  // namespace logging
