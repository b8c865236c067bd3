#pragma once

#include "libs/base/Errors.h"

namespace network {

// An error of the connection, as one text for the log.
struct RKErrorBase {
  explicit RKErrorBase(ErrorPtr error);

  // The messages of the error and its causes, with ":::" before each.
  std::string errorMessage;
  ErrorPtr InnerException;
};

}  // namespace network
