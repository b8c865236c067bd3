#pragma once

#include <string>
#include <string_view>

#include "libs/base/Namespaces.h"

namespace logging {

// The text with "***" in place of every value whose name hints at a secret: tokens, passwords, signatures,
// session and device ids. It finds them in addresses, forms and JSON, also in JSON inside a form or inside a
// JSON text. Use it for everything from or to a server that is logged.
std::string WithoutSecrets(std::string_view text);

}  // namespace logging
