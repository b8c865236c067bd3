#pragma once

#include <exception>
#include <source_location>
#include <utility>

#include "libs/base/Namespaces.h"

namespace base {

// Writes the error that is being handled to the console, with ConsoleKind::exception. Call these functions
// only inside a catch block.
void ReportCaughtError(const char* what) noexcept;
void ReportCaughtError(std::source_location place) noexcept;

// Calls a function and logs its error, so that the caller can carry on with its next call. Main loops and
// queues use this: for frames, posted work, finished operations and received messages. `what` names the call
// in the log: a text, or a place in the source. Returns false if there was an error.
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

// Calls several functions, even if some of them fail. Throw raises the first error, if there was one. Later
// errors are logged.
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
  void Throw() const {
    if (_first) std::rethrow_exception(_first);
  }

 private:
  const char* _what;
  std::exception_ptr _first;
};

}  // namespace base
