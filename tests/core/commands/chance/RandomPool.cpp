/*
 * Fills the random pools through messages of the fake server, draws from them, and reads the
 * reports that go back. The fixture connects first, so that the model exists when the pools
 * arrive.
 */
#include <doctest/doctest.h>

#include "tests/core/commands/TestConnection.h"

using namespace commands;

namespace {

struct Fixture : TestConnection {
  Fixture() {
    Connect();
    server->Say(
        "xclient.sync.rnd_pool",
        R"({"pools":[{"ident":"craft","data":[7,42]},{"ident":"chest","data":[1,2,3]}],"default_pool":"craft"})");
    server->Say("xclient.sync.end");
  }
  IRandomPoolModel& pools() { return ioc.Require<IRandomPoolModel>(); }
};

}  // namespace

TEST_CASE_FIXTURE(Fixture,
                  "the client uses the server's random numbers in order, and reports how many it has used") {
  CHECK(pools().GetServerRandom() == 7);
  CHECK(pools().GetServerRandom("chest") == 1);
  CHECK(pools().GetServerRandom("craft") == 42);
  // Without a name the default pool "craft" is used. Its 7 and 42 are gone, so the result is -1.
  CHECK(pools().GetServerRandom() == -1);
  CHECK(pools().GetServerRandom("strange") == -1);
  CHECK(TakeComplaints() ==
        "Failed to get random value from pool, pool *** craft *** is empty!\nUnknown pool ident strange\n");

  commands().SendCommandToServer(RKGameStartCommand());
  Frame();
  REQUIRE(server->sent.size() == 3);  // the command, and a report for each pool
  // Craft was asked three times, but the failed draw isn't counted.
  CHECK(server->sent[1]->args.text == R"({"ident":"craft","count":2})");
  CHECK(server->sent[2]->args.text == R"({"ident":"chest","count":1})");

  server->Say("xclient.rnd_pool.push", R"({"ident":"craft","data":[5]})");
  CHECK(pools().GetServerRandom() == 5);
  // The chest still had 2 and 3, but a new session starts without the old pools.
  Connect(9);
  CHECK(pools().GetServerRandom("chest") == -1);
}
