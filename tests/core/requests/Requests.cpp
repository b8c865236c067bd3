/*
 * Tests two helpers for work that ends later: one merges overlapping requests into a single state,
 * the other passes a result to a callback whichever of the two comes first.
 */
#include <doctest/doctest.h>

#include <string>

#include "core/requests/CancelableRequestContainer.h"
#include "core/requests/PendingActionHandler.h"

using namespace core;

TEST_CASE("a state lasts from the first request to the end of the last one") {
  std::string log;
  CancelableRequestContainer requests([&] { log += "begin "; }, [&] { log += "end "; });
  auto a = std::make_shared<DefaultCancellable>(), b = std::make_shared<DefaultCancellable>();
  requests.RegisterNewRequest(a);
  requests.RegisterNewRequest(b);
  a->Cancel();
  CHECK(log == "begin ");
  b->Cancel();
  CHECK(log == "begin end ");
  requests.RegisterNewRequest(a);
  // Clearing forgets the requests without reporting an end, so the later Cancel has no effect
  // either.
  requests.ClearAllRequests();
  a->Cancel();
  CHECK(log == "begin end begin ");
}

TEST_CASE("a callback gets the result even if it is added later, and waiting code is released") {
  std::string log;
  auto note = [&](std::string name) {
    return [&log, name](int data, bool success) {
      log += name + std::to_string(data) + (success ? "+ " : "- ");
    };
  };
  PendingActionHandler<int> before, after;
  Subscription cancelled = before.onCancel.Add([&] { log += "free "; });
  // The second OnResult replaces the first, so "x" isn't told. A failure passes 0 as data.
  before.OnResult(note("x")).OnResult(note("a")).SetFailed();
  after.SetSuccess(5).OnResult(note("b"));
  CHECK(log == "a0- free b5+ ");
  CHECK(before.canceled());
}
