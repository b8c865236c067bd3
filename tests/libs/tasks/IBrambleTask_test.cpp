/*
 * Shows the main uses of tasks in a few short cases: coroutines that await each other, members of
 * an object as handlers, and chains whose steps return tasks. Each case builds its chain on a
 * pending source and then settles that source once, so all that follows happens inside a single
 * call.
 */
#include "libs/tasks/IBrambleTask.h"

#include <doctest/doctest.h>

#include "libs/base/PerRun.h"
#include "libs/tasks/BrambleTaskCompletionSource.h"

namespace tasks {
namespace {

IBrambleTask<int> Twice(IBrambleTask<int> number) {
  int value = co_await number;
  co_return value * 2;
}

TEST_CASE("an asynchronous function goes on inside the call that settles what it awaits") {
  BrambleTaskCompletionSource<int> source;
  int result = 0;
  Twice(Twice(source.ResultTask())).Done([&](const int& value) { result = value; });
  CHECK(result == 0);
  source.SetValue(5);
  // The value passes through both coroutines: 5 * 2 = 10, then 10 * 2 = 20.
  CHECK(result == 20);
}

struct Window : Tracked {
  IBrambleTask<int> Load(IBrambleTask<int> data) {
    shown = co_await data;
    co_return shown;
  }
  void OnData(const int& data) { shown = data; }
  void OnSuccess() { ++successes; }
  void OnError(const Error& error) { message = error.message(); }
  int shown = 0, successes = 0;
  std::string message;
};

TEST_CASE("what belongs to an object falls away with it") {
  BrambleTaskCompletionSource<int> source;
  Window stays;
  auto goes = std::make_unique<Window>();
  source.ResultTask()
      .Done(&stays, &Window::OnData)
      .Done(&stays, &Window::OnSuccess)
      .Fail(&stays, &Window::OnError);
  // This handler touches nothing of the window, so it could run without harm to memory; it fails
  // the test if the destroyed object doesn't hold it back.
  source.ResultTask().Done(goes.get(), &Window::OnData).Done(goes.get(), [&](const int&) { FAIL("gone"); });
  IBrambleTask<int> loaded = goes->Load(source.ResultTask());
  goes.reset();
  source.SetValue(3);
  CHECK(stays.shown == 3);
  CHECK(stays.successes == 1);
  CHECK(loaded.Error().As<TaskCancelledError>());
}

IBrambleTask<std::string> Text(int number) { co_return std::to_string(number); }

TEST_CASE("chains follow the tasks that their steps return") {
  BrambleTaskCompletionSource<int> source;
  int caught = 0;
  IBrambleTask<std::string> text = source.ResultTask().Then([](const int& value) { return Text(value); });
  IBrambleTask<> failed = text.ThenResult([](const std::string&) {}).Then([] { throw FormatError("bad"); });
  // The first Catch returns nothing, so it only looks and the error goes on. The second returns a
  // task, which replaces the failure; the conversion to IBrambleTask<> drops its text.
  IBrambleTask<> recovered = failed.Catch([&](const Error&) { ++caught; }).Catch([](const ErrorPtr&) {
    return IBrambleTask<>(Text(1));
  });
  source.SetValue(12);
  CHECK(text.Result() == "12");
  CHECK(failed.Error().As<FormatError>());
  CHECK(caught == 1);
  CHECK(recovered.Status() == BrambleTaskStatus::Resolved);
}

TEST_CASE("a function that waits for ever ends with the run") {
  // Both the source and the returned task are dropped at once, so only the end of the run can free
  // the waiting coroutine.
  Twice(BrambleTaskCompletionSource<int>().ResultTask());
  ResetRun();
}

}  // namespace
}  // namespace tasks
