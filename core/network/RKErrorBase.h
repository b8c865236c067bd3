#pragma once

#include "libs/base/Errors.h"

namespace network {

// An error of the connection, as one text for the log.
struct RKErrorBase {
  explicit RKErrorBase(ErrorPtr error);

  std::string errorMessage;  // ":::" and the message, for the error and for each inner error
  ErrorPtr InnerException;
};

}  // namespace network
