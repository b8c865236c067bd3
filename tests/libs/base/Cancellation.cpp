/*
 * Checks that cancelling a source runs its registered callbacks once, and that one registered
 * afterwards runs immediately.
 */
#include "libs/base/Cancellation.h"

#include <doctest/doctest.h>

#include <string>

#include "libs/base/Errors.h"

using namespace base;

TEST_CASE("Cancel runs all callbacks at once, except disconnected ones") {
  CancellationSource source;
  std::string ran;
  Subscription second;
  // Ends the second subscription while Cancel is running but before its turn, so "2" is missing
  // below.
  Subscription first = source.token().Register([&] { ran += "1", second.End(); });
  second = source.token().Register([&] { ran += "2"; });
  Subscription third = source.token().Register([&] { ran += "3"; });
  source.Cancel();
  source.Cancel();
  CHECK(ran == "13");
  Subscription late = source.token().Register([&] { ran += "4"; });
  CHECK(ran == "134");
  CHECK_THROWS_AS(source.token().ThrowIfCancelled(), CancellationError);
}
