#pragma once

#include <exception>
#include <source_location>
#include <utility>

#include "libs/base/Namespaces.h"

namespace base {

// Writes the error that is being handled to the console, as an exception. Call it only inside a catch block.
void ReportCaughtError(const char* what) noexcept;
void ReportCaughtError(std::source_location place) noexcept;

// Use this for calls from outside: a frame, posted work, a finished operation, a received message. An error
// is logged as an exception, and the caller carries on with the next call. `what` names the call in the log:
// a text, or its place in the source. Returns false if there was an error.
template <class What, class Function>
bool CatchAndLog(What what, Function&& function) noexcept {
  try {
    std::forward<Function>(function)();
    return true;
  } catch (...) {
    ReportCaughtError(what);
    return false;
  }
}

// Tries several steps, even if some of them fail. The first error is kept for the caller, later ones are
// logged.
//
//   FirstError errors("a change of the scene");
//   for (auto& object : objects) errors.Try([&] { object->Show(); });
//   errors.Throw();
class FirstError {
 public:
  explicit FirstError(const char* what) : _what(what) {}

  template <class Function>
  void Try(Function&& function) noexcept {
    try {
      std::forward<Function>(function)();
    } catch (...) {
      _first ? ReportCaughtError(_what) : void(_first = std::current_exception());
    }
  }
  // Raises the first error, if there was one.
  void Throw() const {
    if (_first) std::rethrow_exception(_first);
  }

 private:
  const char* _what;
  std::exception_ptr _first;
};

}  // namespace base
