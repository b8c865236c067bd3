#pragma once

#include "libs/base/Errors.h"

namespace network {

// What went wrong on the connection, in one text for the log.
struct RKErrorBase {
  explicit RKErrorBase(ErrorPtr error);

  std::string errorMessage;  // ":::" and a message, for the error and each one inside it
  ErrorPtr InnerException;
};

}  // namespace network
