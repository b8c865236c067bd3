/*
 * Plays the game against the demo servers and restarts it, to check what the client keeps and
 * reports by itself. The tests change a counter, a data file or a craft slot, let scripted time
 * pass and leave most of the judging to "restart same", which compares the states around the
 * restart. A listener at the back ends shows when the client sends its counters.
 */
#include "demo/FakeServers.h"
#include "engine/device/Device.h"
#include "engine/device/FileRoot.h"
#include "game/economy/ICounterService.h"
#include "tests/support/PlayedGame.h"

using namespace demo;
using economy::ICounterService;

TEST_CASE_FIXTURE(PlayedGame, "changes that the client has made itself are still there after a restart") {
  int64_t before = Get<ICounterService>().GetCounter("hired_heroes");
  Get<ICounterService>().AddCounter("hired_heroes", 2);
  Play("restart same");
  CHECK(Get<ICounterService>().GetCounter("hired_heroes") == before + 2);

  // Without the client's last report, the counter's change is lost. "restart same" compares the states before
  // and after the restart, and fails.
  Get<ICounterService>().AddCounter("hired_heroes", 100);
  // The exception must name the counter, so that a failure for another reason doesn't pass for the
  // expected one.
  CHECK_THROWS_WITH(Play("trouble {\"silent\": true}\n restart same"), doctest::Contains("hired_heroes"));
}

TEST_CASE_FIXTURE(PlayedGame, "the client reports only what has changed") {
  // Lets the reports from the game's start go out before the listener is added. Otherwise they
  // would count as unneeded ones.
  Play("wait 5");
  std::string reports;
  Subscription listening = client().town().backEnds().onCommand.Add([&](const RKMessage& command) {
    if (command.args.text.find("xclient.sync.counters") != std::string::npos) reports += "counters ";
  });
  Play("wait 3");
  CHECK(reports == "");
  Get<ICounterService>().AddCounter("hired_heroes", 1);
  Play("wait 3");
  // Each report adds one word, so a second report of the same change would fail here.
  CHECK(reports == "counters ");
}

TEST_CASE("the player loses nothing if data files on his device are cut in half") {
  PlayedGame game("as veteran");
  game.Play("wait 2");
  FileRoot data(TheDevice().persistentFolder + "/data");
  for (const std::string& file : data.Files("dict")) {
    std::string text = data.Read(file).value();
    // The division rounds down: a file of 7 bytes keeps 3, and one of a single byte becomes empty.
    data.Write(file, text.substr(0, text.size() / 2));
  }
  // This step is the test's check, as "restart same" fails if the player's state differs
  // afterwards.
  game.Play("restart same");
}

TEST_CASE("a craft that is claimed while the connection breaks doesn't appear again") {
  PlayedGame game("as veteran");
  // The tap follows the cut, so the claim is made without a connection.
  game.Play(R"(
      jump 2m
      wait 2
      restart
      cut
      tap CraftSlotWidget#2
      expect sent xserver.craft_claim
      wait 3
      restart same)");
}
