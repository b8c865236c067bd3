/*
 * Checks the timers that run on the server's time. The fixture connects, sets that time to 5000
 * and completes the sync, because timers don't run before. Tests then register timers, advance the
 * clock with Frame() and compare the names that the callbacks collected in `ended`. The later
 * tests cover timers planned by the server and what a new connect does to running ones.
 */
#include <doctest/doctest.h>

#include "tests/core/commands/TestConnection.h"
#include "tests/support/ExpectErrors.h"

using namespace commands;

namespace {

struct Fixture : TestConnection, Tracked {
  Fixture() {
    Connect();
    server->Say("xclient.sync.time", R"({"srv_time":5000})");
    server->Say("xclient.sync.end");
  }
  ISchedulerService& scheduler() { return ioc.Require<ISchedulerService>(); }

  // Returns the names in the order in which the timers ended, and empties the list for the next
  // check.
  std::string TakeEnded() { return std::exchange(ended, ""); }
  void OnEnd(const std::string& name) { ended += name + " "; }
  void RegisterAgain(const std::string& name) {
    OnEnd(name);
    // The new timer has a length of 0, so it is due at once. It must still wait for the next
    // frame, or this callback would never stop being called.
    scheduler().Register(name, 0, {this, &Fixture::RegisterAgain});
  }
  void KillOther(const std::string&) { scheduler().ForceKillTimer("other"); }
  void KillSelf(float, Timer& timer) { scheduler().ForceKillTimer(timer.name); }
  void Fail(const std::string&) { throw InvalidOperationError("no"); }

  std::string ended;
};

}  // namespace

TEST_CASE_FIXTURE(Fixture, "timers end once, in the order they were registered") {
  // With a start of 0 the timer starts now, at 5000. That is why its progress is 1/3 one second
  // later, and its remaining duration 2.
  scheduler().Register("late", 5003, 0, {this, &Fixture::OnEnd});
  scheduler().Register("first", 5002, 5000, {this, &Fixture::OnEnd});
  // This form takes a length instead of an end, so the timer ends at 5002 like "first".
  scheduler().Register("second", 2, {this, &Fixture::OnEnd});
  std::shared_ptr<Timer> late = scheduler().GetTimer("late");
  // A name that is in use returns the running timer and ignores the new end of 9000.
  CHECK(scheduler().Register("late", 9000, 0, {}) == late);
  CHECK(TakeComplaints() == "Timer late already started\n");

  Frame(1);
  CHECK(TakeEnded() == "");
  CHECK(late->duration() == 2);
  CHECK(late->GetProgress() == doctest::Approx(1 / 3.0));
  // The server's time moves in whole seconds, and this frame doesn't bring it to 5002 yet.
  Frame(0.4);
  CHECK(TakeEnded() == "");
  Frame(0.6);
  CHECK(TakeEnded() == "first second ");
  CHECK_FALSE(scheduler().HasTimer("first"));
  Frame(5);
  CHECK(TakeEnded() == "late ");
  // The scheduler has let go of the timer, but the shared pointer keeps it readable.
  CHECK(late->isDead());
  CHECK(late->completed());
  Frame(5);
  CHECK(TakeEnded() == "");
}

TEST_CASE_FIXTURE(Fixture,
                  "a timer's callback may register the same name again, end other timers, and fail") {
  ExpectErrors expected("in failing");
  scheduler().Register("again", 1, {this, &Fixture::RegisterAgain});
  scheduler().Register("killer", 1, {this, &Fixture::KillOther});
  // Due in the same frame as "killer", but registered after it, so it is gone before its turn and
  // its callback never runs.
  scheduler().Register("other", 1, {this, &Fixture::OnEnd});
  scheduler().Register("failing", 1, {this, &Fixture::Fail});
  scheduler()
      .Register("own end", 1, {this, &Fixture::OnEnd})
      ->onProgressCallbackWithTimer.Add(this, &Fixture::KillSelf);
  scheduler().Register("last", 1, {this, &Fixture::OnEnd});
  Frame(1);
  // "last" is there although "failing" threw before it.
  CHECK(TakeEnded() == "again last ");
  CHECK(scheduler().HasTimer("again"));
  Frame(1);
  CHECK(TakeEnded() == "again ");
}

TEST_CASE_FIXTURE(Fixture, "a running timer can get another start and another end") {
  std::shared_ptr<Timer> timer = scheduler().Register("run", 5010, 5000, {this, &Fixture::OnEnd});
  // Moving the start moves the end as well and keeps the length of 10: 4996 + 10 = 5006. At 5000,
  // 4 of the 10 seconds are over.
  timer->UpdateStartTime(4996);
  CHECK(timer->ExpiredTime == 5006);
  CHECK(timer->GetProgress() == doctest::Approx(0.4));
  // The end now equals the start. The progress is 1 instead of a division by zero, and the
  // callback waits for the next frame.
  timer->UpdateExpireTime(4996);
  CHECK(timer->GetProgress() == 1);
  Frame(1);
  CHECK(TakeEnded() == "run ");
}

TEST_CASE_FIXTURE(Fixture, "the client asks about the server's timers until the server removes them") {
  server->Say("xclient.plan_timer", R"({"timer_id":"rent","time":5002})");
  server->Say("xclient.plan_timer", R"({"timer_id":"broken","time":9000})");
  // Takes all messages sent so far and counts the questions about timers. "broken" isn't due
  // before 9000, so each question has to be about "rent".
  auto checks = [this] {
    int count = 0;
    for (const auto& message : std::exchange(server->sent, {}))
      if (message->cmd_id == "xserver.check_timer") {
        CHECK(message->args.text == R"({"timer_id":"rent"})");
        ++count;
      }
    return count;
  };
  Frame(1);
  CHECK(checks() == 0);
  Frame(1);
  Frame();
  CHECK(checks() == 1);
  // The question is repeated after 5 seconds, so 4 more are too few and the fifth brings the next
  // one.
  for (int i = 0; i < 4; ++i) Frame(1);
  CHECK(checks() == 0);
  Frame(1);
  Frame();
  CHECK(checks() == 1);

  server->Say("xclient.remove_timer", R"({"timer_id":"rent"})");
  // An error about a timer removes it too, even long before its end.
  server->Say("xclient.error", R"({"type":"timer","payload":{"timer_id":"broken"}})");
  CHECK_FALSE(scheduler().HasTimer("rent"));
  CHECK_FALSE(scheduler().HasTimer("broken"));
}

TEST_CASE_FIXTURE(Fixture, "a new connect ends all timers, and none runs before the server's time is known") {
  std::shared_ptr<Timer> old = scheduler().Register("run", 1, {this, &Fixture::OnEnd});
  Connect(9);
  // The old timer is dead, but its callback wasn't called, as the empty list below shows.
  CHECK(old->isDead());
  CHECK_FALSE(scheduler().HasTimer("run"));
  scheduler().Register("run", 1, {this, &Fixture::OnEnd});
  // Nine seconds are more than the timer's length, but without an answer from the server it
  // doesn't end.
  Frame(9);
  CHECK(TakeEnded() == "");
  server->Say("xclient.sync.time", R"({"srv_time":6000})");
  server->Say("xclient.sync.end");
  Frame();
  CHECK(TakeEnded() == "run ");
}
