/*
 * Checks the helpers that combine, delay and limit tasks: the tests settle the source tasks by
 * hand in a chosen order and look at the resulting task in between. Outcome turns the state of a
 * task into a short text for comparison. Time is set by hand as well, and Pass moves it and then
 * runs the posted work, so one call stands for one frame.
 */
#include "libs/tasks/BrambleTasksUtilities.h"

#include <doctest/doctest.h>

#include "libs/base/Clock.h"
#include "libs/base/MainThread.h"
#include "libs/base/ResettableSingleton.h"

namespace tasks {
namespace {

using Utilities = BrambleTasksUtilities;
using Source = BrambleTaskCompletionSource<>;

std::string Outcome(const IBrambleTask<>& task) {
  // A pending task has no error either, so this has to be asked before the error.
  if (task.isPending()) return "pending";
  if (!task.Error()) return "resolved";
  std::string text = task.Error()->typeName();
  if (auto* several = task.Error().As<AggregateError>())
    for (const ErrorPtr& error : several->errors()) text += " " + error->message();
  return text;
}

TEST_CASE("WaitAll reports failures according to its strategy") {
  // `outcomes` by task: r: resolved, c: cancelled, n: rejected without an error, or else the error's text.
  struct Row {
    const char* outcomes;
    std::array<const char*, 3> expected;  // for Aggregate, PartCancel, FullCancel
  };
  const char* cancelled = "TaskCancelledError";
  const char* two = "AggregateError A task was canceled. A task was canceled.";
  const char* twoFailed = "AggregateError A task was canceled. 1";
  // PartCancel ends as cancelled if some tasks were cancelled and none failed otherwise,
  // FullCancel only if all of them were: "crc" is cancelled for the first but an AggregateError
  // for the second. A real failure, as in "1c", gives an AggregateError in each strategy. A
  // rejection without an error, "n", counts as a cancellation. The errors aren't listed in task
  // order: "1234" gives 2 1 3 4.
  const Row rows[] = {
      {"", {"resolved", "resolved", "resolved"}},
      {"rr", {"resolved", "resolved", "resolved"}},
      {"r1", {"AggregateError 1", "AggregateError 1", "AggregateError 1"}},
      {"1234", {"AggregateError 2 1 3 4", "AggregateError 2 1 3 4", "AggregateError 2 1 3 4"}},
      {"c", {"AggregateError A task was canceled.", cancelled, cancelled}},
      {"cc", {two, cancelled, cancelled}},
      {"crc", {two, cancelled, two}},
      {"n", {"AggregateError Task rejected without reason submission", cancelled, cancelled}},
      {"1c", {twoFailed, twoFailed, twoFailed}},
  };
  for (const Row& row : rows) {
    for (CancellationStrategy strategy : EnumValues<CancellationStrategy>()) {
      for (bool settledBefore : {false, true}) {
        CAPTURE(row.outcomes);
        CAPTURE(strategy);
        CAPTURE(settledBefore);
        std::vector<Source> sources(std::string_view(row.outcomes).size());
        Utilities::Tasks tasks;
        for (const Source& source : sources) tasks.push_back(source.Task());
        IBrambleTask<> all;
        if (!settledBefore) all = Utilities::WaitAll(strategy, tasks);
        for (size_t i = 0; i < sources.size(); ++i) {
          // One failure doesn't end the wait early: the result stays pending until the last task
          // is settled. If the tasks are settled first, `all` is still empty here and the check is
          // skipped.
          if (all) CHECK(all.isPending());
          char outcome = row.outcomes[i];
          if (outcome == 'r') sources[i].Resolve();
          if (outcome == 'c') sources[i].CancelTask();
          if (outcome == 'n') sources[i].SetError();
          // Digits come before the letters in ASCII, so this picks the outcomes that are error
          // texts.
          if (outcome < 'a') sources[i].SetError(FormatError({outcome}));
        }
        if (settledBefore) all = Utilities::WaitAll(strategy, tasks);
        // The strategy is used as an index, so the expected texts have to be in the order of the
        // enum's values.
        CHECK(Outcome(all) == row.expected[size_t(strategy)]);
      }
    }
  }
}

TEST_CASE("WaitAny ends like the first task that ends, and Sequence waits for its tasks in order") {
  Source a, b, c;
  IBrambleTask<IBrambleTask<>> any = Utilities::WaitAny({a.Task(), b.Task()});
  IBrambleTask<> sequence = Utilities::Sequence({a.Task(), b.Task(), c.Task()});
  b.SetError(FormatError("b"));
  CHECK(any.Error()->message() == "b");
  // The sequence still waits for its first task, although the second has already failed. Once `a`
  // is resolved it meets that error and ends, without waiting for `c`.
  CHECK(sequence.isPending());
  a.Resolve();
  CHECK(sequence.Error()->message() == "b");
  // Among tasks that have already ended, the first in the list wins: `c` is pending, so the result
  // is `a`.
  CHECK(Utilities::WaitAny({c.Task(), a.Task(), b.Task()}).Result() == a.Task());

  CHECK(Utilities::Sequence({c.Task()}) == c.Task());
  CHECK_THROWS_AS(Utilities::Sequence({}), InvalidOperationError);
  CHECK_THROWS_AS(Utilities::WaitAll({a.Task(), IBrambleTask<>()}), ArgumentError);
  CHECK_THROWS_AS(Utilities::WaitAny({a.Task(), IBrambleTask<>()}), ArgumentError);
}

void Pass(double seconds) {
  TheClock().Advance(seconds);
  MainThread::RunPosted();
}

TEST_CASE("waits check their condition once per frame, and can be cancelled") {
  TheClock().SetByHand();
  CancellationSource cancellation;
  IBrambleTask<> delay = Utilities::Delay(1500ms);
  IBrambleTask<> cancelled = Utilities::Delay(1s, cancellation.token());
  int looks = 0;
  IBrambleTask<> condition = Utilities::WaitWhile([&] { return ++looks < 3; });
  IBrambleTask<> failing =
      Utilities::WaitWhile([&] { return looks < 2 ? true : throw FormatError("condition"); });
  // WaitWhile checks its condition at once, before the first frame.
  CHECK(looks == 1);
  // The first condition runs before the second and raises `looks` to 2, so the second throws in
  // this same frame, and the exception becomes its task's error.
  Pass(0.5);
  CHECK(Outcome(failing) == "FormatError");
  cancellation.Cancel();
  CHECK(Outcome(cancelled) == "TaskCancelledError");
  // The delay counts the time that passes and not the time of day: 0.5 + 0.75 = 1.25 s is short of
  // 1.5 s, and another 0.25 s completes it.
  TheClock().SetByHand(1);  // somebody sets the device's clock back
  Pass(0.75);
  CHECK(Outcome(condition) == "resolved");
  CHECK(Outcome(delay) == "pending");
  Pass(0.25);
  CHECK(Outcome(delay) == "resolved");
  Pass(1);
  // The third look ended the wait, so later frames don't call the condition again.
  CHECK(looks == 3);

  CHECK(Outcome(Utilities::Delay(0s)) == "resolved");
  CHECK(Outcome(Utilities::Delay(1s, cancellation.token())) == "TaskCancelledError");
  CHECK_THROWS_AS(Utilities::Delay(-1ms), ArgumentError);
}

TEST_CASE("OrTimeout ends like its task, unless the time runs out first") {
  TheClock().SetByHand();
  BrambleTaskCompletionSource<int> quick, slow;
  IBrambleTask<int> inTime = Utilities::OrTimeout(quick.ResultTask(), 5s);
  IBrambleTask<int> late = Utilities::OrTimeout(slow.ResultTask(), 2500ms);
  IBrambleTask<int> named = Utilities::OrTimeout(slow.ResultTask(), 5s, "No answer after");
  Pass(2.5);
  // This comes after 2.5 of the 5 seconds, so the result is kept when the time runs out later.
  quick.SetValue(7);
  Pass(2.5);
  CHECK(inTime.Result() == 7);
  CHECK(late.Error().As<TimeoutError>()->message() == "Task timeout 2.5 s");
  CHECK(named.Error()->message() == "No answer after 5 s");
  // The timeouts ended only the tasks made by OrTimeout, so the source can still be given its
  // value. A task that has already ended is returned as it is.
  slow.SetValue(1);
  CHECK(Utilities::OrTimeout(slow.ResultTask(), 5s) == slow.ResultTask());
}

TEST_CASE("a callback from CallbackTask can resolve its task only once") {
  IBrambleTask<int> task;
  std::function<void(int)> callback = Utilities::CallbackTask(task);
  callback(3);
  CHECK(task.Result() == 3);
  CHECK_THROWS_AS(callback(4), InvalidOperationError);
}

TEST_CASE("a token cancels pending tasks, and doesn't keep dropped ones in memory") {
  CancellationSource cancellation;
  Source settled(cancellation.token()), pending(cancellation.token());
  auto held = std::make_shared<int>();
  Source dropped(cancellation.token());
  // The handler holds a second reference to `held`, so the count falls back to 1 only if the
  // dropped task is destroyed. This is checked before Cancel, which could release the task itself.
  dropped.Task().Done([held] {});
  dropped = Source();
  CHECK(held.use_count() == 1);
  settled.Resolve();
  cancellation.Cancel();
  CHECK(Outcome(settled.Task()) == "resolved");
  CHECK(Outcome(pending.Task()) == "TaskCancelledError");
  // The token is already cancelled, so this task is cancelled from the start and can't be
  // resolved.
  Source late(cancellation.token());
  CHECK_FALSE(late.TryResolve());
}

}  // namespace
}  // namespace tasks
