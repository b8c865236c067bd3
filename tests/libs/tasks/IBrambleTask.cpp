/*
 * Tests the task type through its continuations, its completion sources and coroutines that await
 * it. Tasks come either already settled, from small helper functions, or pending, from a source
 * that the test settles later; both ways must lead to the same outcome. The later cases deal with
 * lifetime: handlers and coroutines bound to an object must stop when it is destroyed, dropped
 * handles must not lose errors, and very long chains must settle. Errors that should reach the log
 * are announced before the call that causes them.
 */
#include "libs/tasks/IBrambleTask.h"

#include <doctest/doctest.h>

#include "libs/base/Console.h"
#include "libs/base/MainThread.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/tasks/BrambleTasksUtilities.h"
#include "tests/support/ExpectErrors.h"

namespace tasks {
namespace {

using Number = IBrambleTask<int>;

Number Settled(int value) { return BrambleTasksUtilities::GetCompletedTask(value); }
Number Failed(std::string message) {
  return BrambleTasksUtilities::GetTaskWithError<int>(FormatError(message));
}

// Returns the task's state, error or result as a text.
std::string Outcome(const Number& task) {
  if (task.isPending()) return "pending";
  // The error must be looked at first, because Result() throws it if the task has failed.
  return task.Error() ? task.Error()->message() : std::to_string(task.Result());
}

Number AddOne(Number number) {
  int value = co_await number;
  co_return value + 1;
}

// C++ allows no co_await inside a catch block, so the handler is left empty and the second wait
// stands after it. It is reached only if the first co_return has thrown.
Number Recover(Number number) {
  try {
    co_return co_await number;
  } catch (const FormatError&) {
  }
  co_return co_await Settled(100);
}

TEST_CASE("each kind of continuation runs after success or failure as it should") {
  // A null task. Two of the forms' lambdas are built around it, one by reference, so it has to
  // outlive the table.
  Number none;
  struct Form {
    const char* name;
    std::function<Number(Number)> chain;
    const char* afterSuccess;
    const char* afterFailure;
  };
  // The outcomes are those for a first task that gives 1 or fails with "lost". "Then" passes 1 to
  // AddOne() and takes over its 2, while "ThenResult" ignores what the step returns and keeps the
  // 1. A step after a failure is skipped, so "lost" goes through, and only a Catch that returns a
  // task of its own replaces it.
  const Form forms[] = {
      {"Then", [](Number task) { return task.Then([](int value) { return AddOne(Settled(value)); }); }, "2",
       "lost"},
      {"Then without the value", [](Number task) { return task.Then([] { return Settled(5); }); }, "5",
       "lost"},
      {"Then, step fails", [](Number task) { return task.Then([] { return Failed("bad"); }); }, "bad",
       "lost"},
      {"Then, step raises",
       [](Number task) { return task.Then([]() -> Number { throw FormatError("bad"); }); }, "bad", "lost"},
      {"Then, step gives no task", [&](Number task) { return task.Then([&] { return none; }); },
       "Continuation callback returns null task!", "lost"},
      {"Then with nothing to return",
       [](Number task) { return task.Then([] {}).Then([] { return Settled(6); }); }, "6", "lost"},
      {"ThenResult", [](Number task) { return task.ThenResult([](int) {}); }, "1", "lost"},
      {"ThenResult, step raises",
       [](Number task) { return task.ThenResult([] { throw FormatError("bad"); }); }, "bad", "lost"},
      {"Catch", [](Number task) { return task.Catch([](const ErrorPtr&) { return Settled(7); }); }, "1", "7"},
      {"Catch, step fails", [](Number task) { return task.Catch([] { return Failed("bad"); }); }, "1", "bad"},
      {"Catch that only looks", [](Number task) { return task.Catch([](const Error&) {}); }, "1", "lost"},
      {"co_await", AddOne, "2", "lost"},
      {"co_await in try", Recover, "1", "100"},
  };
  // Each form runs four times: for success and for failure, on a first task that is already
  // settled and on one that is still pending.
  for (const Form& form : forms) {
    for (bool fails : {false, true}) {
      CAPTURE(form.name);
      CAPTURE(fails);
      const std::string expected = fails ? form.afterFailure : form.afterSuccess;
      CHECK(Outcome(form.chain(fails ? Failed("lost") : Settled(1))) == expected);

      BrambleTaskCompletionSource<int> source;
      Number chained = form.chain(source.ResultTask());
      std::string heard = "nothing";
      chained.Done([&](int value) { heard = std::to_string(value); }).Fail([&](const Error& error) {
        heard = error.message();
      });
      // Nothing may be heard before the source is settled. After that, the whole chain has to
      // finish inside the SetValue() or SetError() call, since no posted work is run here.
      CHECK(heard == "nothing");
      if (fails)
        source.SetError(FormatError("lost"));
      else
        source.SetValue(1);
      CHECK(heard == expected);
    }
  }
}

TEST_CASE("a chain waits for a step's own task, and keeps its error object") {
  BrambleTaskCompletionSource<int> step;
  // The first task is done, so the step runs at once; the chain is then pending only because of
  // the task that the step has returned.
  Number chained = Settled(1).Then([&] { return step.ResultTask(); });
  CHECK(chained.isPending());
  ErrorPtr error = FormatError("late");
  step.SetError(error);
  // Compares the pointers: the chain hands on the same error object, not a copy with the same
  // text.
  CHECK(chained.Error() == error);
  CHECK_THROWS_AS(chained.Result(), FormatError);
}

TEST_CASE("a task is settled once, and an error of a handler is logged") {
  BrambleTaskCompletionSource<> source;
  std::string calls;
  auto note = [&] { calls += 'a'; };
  source.Task().Done(note).Done([&] {
    calls += 'b';
    // The task already counts as resolved while its handlers run, so this one is called straight
    // away, before the throw below. The throw doesn't keep the next handler from running, which
    // gives "ab(at once)a".
    source.Task().Done([&] { calls += "(at once)"; });
    throw FormatError("handler");
  });
  source.Task().Done(note).Fail(note);
  ExpectErrors expected("in a handler of a task\nFormatError: handler");
  source.Resolve();
  CHECK(calls == "ab(at once)a");
  CHECK(source.Task().Status() == BrambleTaskStatus::Resolved);

  CHECK_THROWS_WITH(source.Resolve(), "Expect Task state: Pending but was: Resolved");
  CHECK_THROWS_WITH(source.CancelTask(), "Expect Task state: Pending but was: Resolved");
  // Unlike the calls above, the Try form tells of a settled task by returning false.
  CHECK_FALSE(source.TrySetError());
  CHECK(source.Task().Status() == BrambleTaskStatus::Resolved);
}

TEST_CASE("an unhandled error is logged when the task's last handle is gone, a cancellation isn't") {
  // The task is passed as a parameter because the coroutine keeps a copy of it for as long as it
  // waits. A capture would live in the lambda object instead.
  auto body = [](IBrambleTask<> first) -> IBrambleTask<> { co_await first; };
  BrambleTaskCompletionSource<> seen, unseen, cancelled;
  // The returned handle is dropped here, while the task is still pending. The Fail() handler makes
  // the later error a handled one, even though it does nothing.
  body(seen.Task()).Fail([] {});
  seen.SetError(FormatError("seen"));
  body(cancelled.Task());
  cancelled.CancelTask();
  // A Done() handler alone doesn't count as handling an error, so this failure has to be logged.
  body(unseen.Task()).Done([] {});
  std::string log;
  Subscription lines = TheConsole().onLine.Add([&](const ConsoleLine& line) { log += line.text; });
  ExpectErrors expected("in a task that nobody waited for");
  unseen.SetError(FormatError("unseen"));
  CHECK(log == "FormatError: unseen");
}

TEST_CASE("missing arguments are refused") {
  // An empty std::function is refused when it is registered, not when the task settles.
  std::function<void()> nothing;
  Number settled = Settled(1);
  CHECK_THROWS_AS(settled.Done(nothing), ArgumentMissingError);
  CHECK_THROWS_AS(settled.Then(nothing), ArgumentMissingError);
  CHECK_THROWS_AS(Number().Status(), NullReferenceError);
  CHECK_THROWS_AS(Number().Done([] {}), NullReferenceError);
  CHECK_THROWS_AS(UnsafeCompletionSource<int>().ResultTask(), InvalidOperationError);
  // The coroutine awaits a null task; its caller sees no exception, but gets a task that holds the
  // error.
  CHECK(AddOne(Number()).Error().As<NullReferenceError>());
}

TEST_CASE("a coroutine's task settles after its clean-up, inside the call that has resumed it") {
  std::string events;
  struct Scope {
    // Appends while the coroutine's locals are destroyed. " cleaned" comes before " told", so the
    // task settles only after that.
    ~Scope() { events += " cleaned"; }
    std::string& events;
  };
  auto body = [](std::string& events, IBrambleTask<> first, IBrambleTask<> second) -> IBrambleTask<> {
    Scope scope{events};
    co_await first;
    events += "woken";
    co_await second;
  };
  BrambleTaskCompletionSource<> first, second;
  body(events, first.Task(), second.Task()).Done([&] {
    events += " told";
    throw FormatError("handler");
  });
  first.Resolve();
  // The text is there as soon as Resolve() returns: the coroutine went on inside that call, up to
  // its second wait.
  CHECK(events == "woken");
  ExpectErrors expected("handler");
  second.Resolve();  // the error of the Done() callback is only logged
  CHECK(events == "woken cleaned told");
}

struct Window : Tracked {
  Number Load(Number data) {
    // Writes to the object after the wait. If the object were gone and the coroutine still went
    // on, this would touch freed memory.
    shown = co_await data;
    co_return shown;
  }
  void OnData(int data) { shown = data; }
  void OnAnything() { ++calls; }
  void OnError(const Error& error) { ++calls; }

  int shown = 0, calls = 0;
};

TEST_CASE("handlers and coroutines of a destroyed object don't run") {
  for (bool gone : {false, true}) {
    CAPTURE(gone);
    auto window = std::make_unique<Window>();
    BrambleTaskCompletionSource<int> good, bad, data;
    int calls = 0;
    good.ResultTask().Done(window.get(), &Window::OnData).Done(window.get(), &Window::OnAnything);
    good.ResultTask().Done(window.get(), [&](int) { ++calls; });
    bad.ResultTask().Fail(window.get(), &Window::OnError).Fail(window.get(), [&](const ErrorPtr&) {
      ++calls;
    });
    Number loading = window->Load(data.ResultTask());
    // The object goes while all three tasks are pending, so every handler is already registered
    // when its target disappears.
    if (gone) window.reset();

    good.SetValue(3);
    bad.SetError();
    data.SetValue(4);
    // The two lambdas count here, and OnAnything() and OnError() count in the window. After the
    // reset neither lambda may run, though what they capture is still alive; the object passed
    // with them decides.
    CHECK(calls == (gone ? 0 : 2));
    CHECK(Outcome(loading) == (gone ? "A task was canceled." : "4"));
    if (window) CHECK(window->calls == 2);
  }
}

// Done() on a settled task calls its handler at once, so the handle is reset while the handler
// still uses the text, and before Fail() is called on what Done() returned. The state must outlive
// both. A text of 100 characters doesn't fit into the string object itself, so reading it too late
// is more likely to show.
TEST_CASE("a handler may destroy the last handle of its task") {
  auto task = std::make_unique<IBrambleTask<std::string>>(
      BrambleTasksUtilities::GetCompletedTask(std::string(100, 'x')));
  size_t size = 0;
  task->Done([&](const std::string& text) {
        task.reset();
        size = text.size();
      })
      .Fail([] {});
  CHECK(size == 100);
}

TEST_CASE("if an object is destroyed, the tasks of its steps and conditions are cancelled") {
  for (bool gone : {false, true}) {
    CAPTURE(gone);
    auto window = std::make_unique<Window>();
    Window* self = window.get();
    BrambleTaskCompletionSource<int> good, bad;
    // If the window lives, OnData() sets `shown` to 1, which also ends the WaitWhile() condition.
    // If it is gone, `self` dangles, so neither the conditions nor the steps may be called and
    // each task must be cancelled instead.
    IBrambleTask<> steps[] = {good.ResultTask().Then(self, &Window::OnData),
                              good.ResultTask().ThenResult(self, &Window::OnAnything),
                              bad.ResultTask().Catch(self, [self] { return Settled(self->shown); }),
                              BrambleTasksUtilities::WaitWhile(self, [self] { return self->shown == 0; })};
    if (gone) window.reset();
    good.SetValue(1);
    bad.SetError(FormatError("bad"));
    // The condition's task isn't expected to settle inside SetValue(), so posted work gets a turn
    // before the states are checked.
    MainThread::RunPosted();
    for (const IBrambleTask<>& step : steps)
      CHECK((gone ? bool(step.Error().As<TaskCancelledError>())
                  : step.Status() == BrambleTaskStatus::Resolved));
  }
}

TEST_CASE("a coroutine doesn't go on if the call that it awaits has destroyed its object") {
  struct Dialog : Tracked {
    // Static, since it destroys the object and then still has to return. The comma makes the reset
    // come first; the task it returns is already settled, so the awaiting coroutine has no wait in
    // which to notice the loss.
    static Number Close(std::unique_ptr<Dialog>* self) { return self->reset(), Settled(1); }
    Number Run(Number first, std::unique_ptr<Dialog>* self) {
      co_await first;
      co_return co_await Close(self);
    }
  };
  // The dialog is destroyed either inside the Run() call itself or, if the coroutine waits first,
  // inside SetValue().
  for (bool waitsFirst : {false, true}) {
    CAPTURE(waitsFirst);
    auto dialog = std::make_unique<Dialog>();
    BrambleTaskCompletionSource<int> first;
    Number run = dialog->Run(waitsFirst ? first.ResultTask() : Settled(0), &dialog);
    first.SetValue(0);
    CHECK(run.Error().As<TaskCancelledError>());
  }
}

// One SetValue() settles 100,000 links in a row. If each link were settled by a nested call, the
// stack could overflow. Every AddOne() adds 1 to the initial 0, while ThenResult() passes the 0
// along.
TEST_CASE("chains may be of any length") {
  constexpr int length = 100'000;
  BrambleTaskCompletionSource<int> source;
  Number awaited = source.ResultTask(), chained = awaited;
  for (int i = 0; i < length; ++i) {
    awaited = AddOne(awaited);
    chained = chained.ThenResult([] {});
  }
  source.SetValue(0);
  CHECK(awaited.Result() == length);
  CHECK(chained.Result() == 0);
}

TEST_CASE("a coroutine that waits for ever is cleaned up at the end of the run") {
  auto held = std::make_shared<int>();
  auto body = [](std::shared_ptr<int> held, IBrambleTask<> never) -> IBrambleTask<> { co_await never; };
  // The source is a temporary, so nothing is left that could settle the task. The second owner of
  // `held` is the copy of the parameter inside the waiting coroutine; ResetRun() frees it but
  // leaves the task pending.
  IBrambleTask<> waiting = body(held, BrambleTaskCompletionSource<>().Task());
  CHECK(held.use_count() == 2);
  ResetRun();
  CHECK(held.use_count() == 1);
  CHECK(waiting.isPending());
}

}  // namespace
}  // namespace tasks
