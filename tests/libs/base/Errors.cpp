/*
 * Checks that `ErrorPtr` keeps an error's class, message and inner error.
 */
#include "libs/base/Errors.h"

#include <doctest/doctest.h>

using namespace base;

TEST_CASE("a stored error can be raised again as the same object") {
  ErrorPtr kept = TimeoutError("late", InvalidOperationError("inner"));
  const Error* raised = nullptr;
  try {
    kept.Throw();
  } catch (const TimeoutError& error) {
    raised = &error;
  }
  // Only the address can show this: a copy would have the same class and message.
  CHECK(raised == kept.get());
  CHECK(kept->inner()->message() == "inner");
  CHECK(kept.As<CancellationError>() == nullptr);
  CHECK(kept->typeName() == "TimeoutError");
}
