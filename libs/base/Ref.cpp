/*
 * Raises the error for an empty Ref, outside the template in the header.
 */
#include "libs/base/Ref.h"

#include <string>

#include "libs/base/Errors.h"

namespace base {

void ThrowGone(std::string_view typeName) {
  throw NullReferenceError("No " + std::string(typeName) + " there: it was never set, or it is gone");
}

}  // namespace base
