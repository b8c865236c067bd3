/*
 * Drives the spawn service with a server clock that jumps, and counts how often it asks for a
 * customer.
 */
#include "game/customers/spawn/CustomerSpawnService.h"

#include <doctest/doctest.h>

#include "core/commands/payloads/shop/CustomerPayloads.h"
#include "tests/core/commands/TestConnection.h"

using namespace customers;

TEST_CASE_FIXTURE(commands::TestConnection,
                  "the client keeps asking for customers, with pauses, if the server's clock is set back") {
  RegisterCustomerPayloads(commandList);
  AddService<CustomerSpawnService, CustomerSpawnService>();
  Connect();
  server->Say("xclient.sync.time", R"({"srv_time": 5000})");
  server->Say("xclient.sync.end");
  // Gives several plan answers in a row, lets the time pass and counts the requests sent since the
  // start of the call. Three answers must still lead to one request.
  auto asks = [&](double seconds, int answers = 3) {
    server->sent.clear();
    for (int i = 0; i < answers; ++i) {
      server->Say("xclient.customers.plan_spawn", R"({"data": {"time_next_check": 1000}})");
      Frame();
    }
    Frame(seconds);
    Frame();  // sends the requests of these seconds
    return std::ranges::count(server->sent, "xserver.try_spawn_customer",
                              [](const auto& message) { return message->cmd_id; });
  };
  CHECK(asks(0) == 1);
  CHECK(asks(5) == 1);
  // The next check at 1000 now lies 4 seconds ahead instead of in the past, so 5 seconds are
  // enough for one request.
  server->Say("xclient.sync.time", R"({"srv_time": 996})");
  CHECK(asks(5) == 1);
  CHECK(asks(50, 0) == 0);
  CHECK(asks(15, 0) == 1);  // without an answer, the client asks again after a minute
}
