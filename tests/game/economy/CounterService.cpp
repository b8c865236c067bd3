/*
 * Checks that the client counts for itself only until a sync has brought the server's counters,
 * which then replace its own.
 */
#include "game/economy/CounterService.h"

#include <doctest/doctest.h>

#include "core/commands/payloads/EconomyPayloads.h"
#include "tests/core/commands/TestConnection.h"

using namespace economy;

namespace {

struct Fixture : commands::TestConnection {
  Fixture() {
    RegisterEconomyPayloads(commandList);
    AddService<ICounterService, CounterService>();
    Connect();
  }
  ICounterService& counters() { return ioc.Require<ICounterService>(); }
};

}  // namespace

TEST_CASE_FIXTURE(Fixture, "the client's own counters are used until the server sends its counters") {
  counters().AddCounter("guild_renames", -1);
  CHECK(counters().GetCounter("guild_renames") == 1);

  server->Say("xclient.sync.counters", R"({"counters":{"hired_heroes":{"s":"12"},"odd":{"s":"many"}}})");
  server->Say("xclient.sync.end");
  // Counter values come as text; "many" is no number and reads as 0.
  CHECK(counters().GetCounter("hired_heroes") == 12);
  CHECK(counters().GetCounter("odd") == 0);
  // The server didn't name this counter, so the local 1 is gone.
  CHECK(counters().GetCounter("guild_renames") == 0);
}
