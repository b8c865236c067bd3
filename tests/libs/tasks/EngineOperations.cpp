/*
 * Checks how waits on engine operations and web requests show up as tasks, and how progress values
 * are merged. The test drives everything by hand: it completes the operation itself, then runs the
 * posted work of the main thread, so the point at which each task settles can be seen.
 */
#include "libs/tasks/EngineOperations.h"

#include <doctest/doctest.h>

#include "libs/base/MainThread.h"
#include "tests/engine/net/Waiting.h"

namespace tasks {
namespace {

struct Loading : engine::AsyncOperation {
  using AsyncOperation::Complete;
};

struct Tracker : IProgressTracker<float> {
  float Progress() const override { return reports.empty() ? 0 : reports.back(); }
  void ReportProgress(float value) override {
    reports.push_back(value);
    OnProgressChanged.Raise(value);
  }
  std::vector<float> reports;
};

IBrambleTask<> AwaitTwice(Ref<Loading> loading) {
  co_await *loading;
  co_await *loading;  // goes on at once: `loading` is done
}

TEST_CASE("asynchronous functions can await operations of the engine") {
  Loading loading;
  auto tracker = std::make_shared<Tracker>();
  IBrambleTask<> awaited = AwaitTwice(&loading), watched = WaitAsync(&loading, tracker);
  MainThread::RunPosted();
  loading.Complete();
  CHECK(awaited.Status() == BrambleTaskStatus::Resolved);
  // Complete() resumes the coroutine at once, but WaitAsync() notices the end only when posted
  // work runs next.
  CHECK(watched.isPending());
  MainThread::RunPosted();
  CHECK(watched.Status() == BrambleTaskStatus::Resolved);
  CHECK(tracker->reports == std::vector<float>{0, 0, 1});
}

TEST_CASE("several progress values are combined into one") {
  auto a = std::make_shared<Tracker>(), b = std::make_shared<Tracker>();
  // The combined value is the mean, held within 0 to 1: (0.5 + 0) / 2 = 0.25, then (0.5 + 3) / 2 =
  // 1.75 becomes 1, and (0.5 - 3) / 2 = -1.25 becomes 0. The repeated 0.5 leaves the mean as it
  // was, so nothing is raised.
  CompositeProgressTracker both({a, b});
  std::vector<float> heard;
  Subscription subscription = both.OnProgressChanged.Add([&](float value) { heard.push_back(value); });
  a->ReportProgress(0.5);
  a->ReportProgress(0.5);
  b->ReportProgress(3);
  b->ReportProgress(-3);
  CHECK(heard == std::vector<float>{0.25, 1, 0});
  // With nothing to wait for, the progress counts as complete.
  CHECK(CompositeProgressTracker({}).Progress() == 1);
}

TEST_CASE("a web request can be awaited, and is aborted by its token") {
  for (bool cancelled : {false, true}) {
    CAPTURE(cancelled);
    engine::WebRequest request("http://127.0.0.1:1/");  // no server uses this port
    CancellationSource cancellation;
    IBrambleTask<> ended = SendAsync(&request, cancellation.token());
    CHECK(ended.isPending());
    if (cancelled) cancellation.Cancel();
    RunUntil([&] { return !ended.isPending(); });
    CHECK(request.isDone());
    CHECK(bool(ended.Error().As<TaskCancelledError>()) == cancelled);
  }
}

}  // namespace
}  // namespace tasks
