#pragma once

#include <string>
#include <string_view>

#include "libs/base/Namespaces.h"

namespace logging {

// Returns the text with "***" in place of every value whose name hints at a secret: tokens, passwords,
// signatures, session and device ids. Such values are found in addresses, forms and JSON, also in JSON inside
// a form or inside a JSON text. Call this function before you log a text that was sent to a server or came
// from one.
std::string WithoutSecrets(std::string_view text);

}  // namespace logging
