#pragma once

#include "libs/base/Errors.h"

namespace core {

// A service can't be made: it, or one that it requires, isn't registered, or two require each other. The
// message names the chain.
class UnresolvedDependencyError : public InvalidOperationError {
 public:
  using InvalidOperationError::InvalidOperationError;
};

}  // namespace core
