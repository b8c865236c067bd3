/*
 * Checks the client's idea of the server's time and the delay to the server. The fixture connects
 * but doesn't complete the sync, so each test decides when the first answer and "xclient.sync.end"
 * arrive. Tests move the device's clock, answer by hand and count the requests in `server->sent`.
 * Those counts cover the time since the last call, so the order of the checks matters.
 */
#include <doctest/doctest.h>

#include "core/application/IApplicationStatusService.h"
#include "tests/core/commands/TestConnection.h"

using namespace commands;

namespace {

struct Fixture : TestConnection {
  Fixture() { Connect(); }
  IServerTimeModel& time() { return ioc.Require<IServerTimeModel>(); }
  void Answer(std::string seconds) { server->Say("xclient.sync.time", "{\"srv_time\":" + seconds + "}"); }
  // Counts how often this message was sent since the last call.
  int Sent(std::string_view name) {
    int count = 0;
    for (const auto& message : std::exchange(server->sent, {})) count += message->cmd_id == name;
    return count;
  }
  int TimeRequests() { return Sent("xserver.sync_time"); }
};

}  // namespace

TEST_CASE_FIXTURE(Fixture, "the server's time advances by whole seconds of the device") {
  // Before the first answer the model gives 1000, and IsInit() tells that this isn't the server's
  // time yet.
  CHECK(time().GetTime() == 1000);
  CHECK_FALSE(time().IsInit());
  Answer("5000.25");
  server->Say("xclient.sync.end");
  CHECK(time().IsInit());
  CHECK(time().GetTime() == 5000.25);
  Frame(0.4);
  CHECK(time().GetTime() == 5000.25);
  TheClock().Advance(0.2);
  CHECK(time().GetTime() == 5000.25);  // the time doesn't change during a frame
  Frame();
  // About 0.6 seconds have passed, but the time grows by 1, since it follows the device's full
  // seconds. The fraction .25 of the answer is kept.
  CHECK(time().GetTime() == 5001.25);
}

TEST_CASE_FIXTURE(Fixture, "a slow first answer sets the time, a slow second one doesn't") {
  // The answer takes 12 seconds. It is used because no better time is known, and the client then
  // asks again.
  TheClock().Advance(12);
  Answer("5000");
  server->Say("xclient.sync.end");
  CHECK(time().GetTime() == 5000);
  Frame();
  CHECK(TimeRequests() == 1);

  Frame(31);
  Frame();
  CHECK(TimeRequests() == 1);
  TheClock().Advance(6);
  Answer("9000");
  Frame();
  // The answer took 6 seconds and is ignored, so the old time goes on: 5000 + 31 + 6. A new
  // request follows, and its quick answer is accepted.
  CHECK(time().GetTime() == 5037);
  CHECK(TimeRequests() == 1);
  Answer("9000");
  CHECK(time().GetTime() == 9000);
}

TEST_CASE_FIXTURE(Fixture, "after a short pause the client asks for the server's time") {
  auto& application = ioc.Require<core::IApplicationStatusService>();
  Answer("5000");
  server->Say("xclient.sync.end");
  application.OnApplicationPause(true);
  TheClock().Advance(20);
  application.OnApplicationPause(false);
  Frame();
  CHECK(TimeRequests() == 1);
}

TEST_CASE_FIXTURE(Fixture,
                  "if the device's clock is changed, no timer ends, and the client asks for the time") {
  Answer("5000");
  server->Say("xclient.sync.end");
  Frame();
  int ended = 0;
  ioc.Require<ISchedulerService>().Register("craft", 1800, [&](const std::string&) { ++ended; });
  // Drops the requests made so far, so that the loop counts only its own.
  TimeRequests();
  for (double leap : {3600, -7200}) {
    // One leap is longer than the timer's 1800 seconds and the other goes back. Only the second of
    // the frame itself counts, so the time is 5001 in both rounds.
    TheClock().SetByHand(TheClock().utcNow() + leap);
    Frame(1);
    CHECK(time().GetTime() == 5001);
    CHECK(TimeRequests() == 1);
    Answer("5000");
  }
  CHECK(ended == 0);
  // The last answer set the time to 5000 again, so the timer ends at 6800.
  Frame(1800);
  CHECK(ended == 1);
}

TEST_CASE_FIXTURE(Fixture, "pings measure the delay to the server once the sync is complete") {
  Frame(10);
  CHECK(Sent("xserver.game_ping") == 0);
  server->Say("xclient.sync.end");
  for (double roundTrip : {0.1, 0.2, 0.3}) {
    Frame(5.1);
    Frame();
    REQUIRE(server->sent.size() == 1);
    // The pong has to return the ping's arguments, because the client uses them to find the
    // matching ping.
    std::string args = server->sent[0]->args.text;
    server->sent.clear();
    TheClock().Advance(roundTrip);
    server->Say("xclient.game_pong", args);
    // The delay is half the round trip in milliseconds, so 0.1 seconds give 50. The three rounds
    // give 50, 100 and 150, and so an average of 100.
    CHECK(time().GetLastPing() == doctest::Approx(roundTrip * 500).epsilon(0.02));
  }
  CHECK(time().GetAvgPing() == doctest::Approx(100).epsilon(0.02));
  // An unknown key gives -1 as the last ping and leaves the average alone.
  server->Say("xclient.game_pong", R"({"key":77})");
  CHECK(time().GetLastPing() == -1);
  CHECK(time().GetAvgPing() == doctest::Approx(100).epsilon(0.02));

  TakeComplaints();
  // None of these pings is answered, so they pile up until the buffer is emptied, once in 12
  // pings.
  for (int i = 0; i < 12; ++i) Frame(5.1);
  CHECK(TakeComplaints() == "FLUSHING PING BUFFER CAUSE ITS FULL\n");
}
