#pragma once

#include <utility>

#include "libs/base/Namespaces.h"

namespace base {

// Writes the error that is being handled to the console, as an exception. Only inside a catch block.
void ReportCaughtError(const char* what) noexcept;

// The way in for every call from outside: a frame, posted work, a finished operation, a received message. An
// error goes to the console as an exception, and the caller carries on with the next one. `what` names the
// call for the reader of that line. False when there was an error.
template <class Function>
bool Guarded(const char* what, Function&& function) noexcept {
  try {
    std::forward<Function>(function)();
    return true;
  } catch (...) {
    ReportCaughtError(what);
    return false;
  }
}

}  // namespace base
