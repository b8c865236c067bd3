/*
 * Adds the same listener and method to an event twice. The first AddListener returns true, the
 * second false, and Shoot then makes a single call.
 */
#include <doctest/doctest.h>

#include <string>

#include "core/IHomeThreadHelper.h"
#include "core/TavrekEventWrapper.h"

namespace core {
namespace {

struct Listener : Tracked {
  void On(int) { ++calls; }
  int calls = 0;
};

TEST_CASE("a listener is called once however often it is added") {
  TavrekEventWrapper<int> event;
  Listener listener;
  CHECK(event.AddListener(&listener, &Listener::On));
  CHECK(!event.AddListener(&listener, &Listener::On));
  event.Shoot(1);
  CHECK(listener.calls == 1);
}

}  // namespace
}  // namespace core
