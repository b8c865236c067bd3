#pragma once

#include "libs/base/Errors.h"

namespace core {

// A service can't be made, because it or a service that it requires isn't registered, or because two services
// require each other. The message names the missing service and those that needed it.
class UnresolvedDependencyError : public InvalidOperationError {
 public:
  using InvalidOperationError::InvalidOperationError;
};

}  // namespace core
