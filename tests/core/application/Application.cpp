/*
 * Sends pauses, focus changes, memory warnings and the quit through the frame loop and checks how
 * the application's services react. Fixture sets the clock by hand, so waits of seconds or minutes
 * pass at once and give exact results. Where the order of events matters, listeners and hooks
 * append words to one shared text, which is then compared.
 */
#include <doctest/doctest.h>

#include <memory>
#include <string>

#include "core/application/ApplicationHoldService.h"
#include "core/application/ApplicationService.h"
#include "core/application/IApplicationStatusService.h"
#include "core/application/InitializationHelper.h"
#include "core/application/MemoryCleaner.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/loop/CoroutineServices.h"
#include "core/loop/HomeThreadHelper.h"
#include "core/loop/IHomeThreadHelper.h"
#include "engine/assets/Assets.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "external/adapters/MobileNotificationsBridge.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "tests/support/ExpectErrors.h"

using namespace core;
using engine::SceneObject;
using engine::TheFrameLoop;

namespace {

// Global, so that Bridge, which the container creates, writes to the same text as the listeners.
std::string told;

struct Bridge : external::MobileNotificationsBridge {
  void StarPostForegroundingScheduling() override { told += "start "; }
  void CompletePostForegroundingScheduling() override { told += "complete "; }
};

// The services of the main loop, driven by the engine.
struct Fixture {
  // `ioc` is initialised before this body runs, although it is declared last.
  Fixture() {
    told.clear();
    TheClock().SetByHand();
    ioc.Register<external::IMobileNotificationsBridge, Bridge>();
    CoroutineServices().RegisterServices(ioc);
    ApplicationService().RegisterServices(ioc);
    SceneObject::Create("boot")->Add<HomeThreadHelper>();
    TheFrameLoop().Step();
  }
  void Pause(double seconds) {
    // The clock moves between the two changes, so the pause itself lasts `seconds`.
    TheFrameLoop().ChangePause(true);
    TheClock().Advance(seconds);
    TheFrameLoop().ChangePause(false);
  }
  IIoC& ioc = TheGame::ioc();
};

TEST_CASE_FIXTURE(Fixture, "events of the device reach the game's services in order") {
  auto& status = ioc.Require<IApplicationStatusService>();
  auto tell = [](std::string text) { return [text] { told += text; }; };
  Subscription listening[] = {
      status.OnApplicationPauseEvent.Add(
          [](bool paused, float time) { told += paused ? "pause " : Format("resume {0} ", time); }),
      status.OnApplicationFocusEvent.Add([](bool focused) { told += focused ? "focus " : "blur "; }),
      status.OnApplicationSaveTempDataEvent.Add(tell("save ")),
      status.onApplicationGoingToBackground.Add(tell("background ")),
      status.OnApplicationQuitEvent.Add(tell("quit ")),
      status.onLowMemory.Add(tell("low ")),
      ioc.Require<IHomeThreadHelper>().OnTick.Add(tell("tick ")),
  };
  // The rows build on each other: the app loses focus, pauses, resumes 12 seconds later and
  // regains focus, so they can't be reordered. Quitting runs the background steps without a pause
  // event.
  struct {
    std::function<void()> happens;
    std::string expected;
  } table[] = {
      {[] { TheFrameLoop().Step(); }, "tick "},
      {[] { TheFrameLoop().ChangeFocus(false); }, "blur save "},
      {[] { TheFrameLoop().ChangePause(true); }, "pause start background complete "},
      {[] { TheClock().Advance(12), TheFrameLoop().ChangePause(false); }, "resume 12 "},
      {[] { TheFrameLoop().ChangeFocus(true); }, "focus "},
      {[] { TheFrameLoop().WarnOfLowMemory(); }, "low "},
      {[] { TheFrameLoop().Quit(); }, "save start background complete quit "},
  };
  for (const auto& row : table) {
    told.clear();
    row.happens();
    CHECK(told == row.expected);
  }
}

TEST_CASE_FIXTURE(Fixture,
                  "the client must reconnect after a long pause, unless the game itself has caused it") {
  auto& hold = ioc.Require<IApplicationHoldService>();
  CHECK_FALSE(hold.isAfterHold());
  // A hold of exactly 30 seconds isn't long yet, but one of 30.5 is.
  CHECK_FALSE(hold.IsLongHold(30));
  CHECK(hold.IsLongHold(30.5f));

  Pause(1);
  // 4 seconds after the pause still count as after a hold. One more makes 5, which no longer does.
  TheClock().Advance(4);
  CHECK(hold.isAfterHold());
  TheClock().Advance(1);
  CHECK_FALSE(hold.isAfterHold());

  auto first = std::make_shared<IgnoreHoldRequest>(), second = std::make_shared<IgnoreHoldRequest>();
  hold.WaitFor(first);
  hold.WaitFor(second);
  auto isIgnoredAfter = [&](double seconds) {
    TheFrameLoop().Step(seconds);
    return !hold.IsLongHold(100);
  };
  first->Cancel();
  // The second request is still open, so even 11 seconds change nothing. Once it is cancelled,
  // too, long holds stay ignored for 9 seconds, but not for 9 + 2 = 11.
  CHECK(isIgnoredAfter(0));
  CHECK(isIgnoredAfter(11));
  second->Cancel();
  CHECK(isIgnoredAfter(0));
  CHECK(isIgnoredAfter(9));
  CHECK_FALSE(isIgnoredAfter(2));

  hold.WaitFor(std::make_shared<IgnoreHoldRequest>());
  Pause(1);
  // Must forget both the open request and the pause that has just ended.
  hold.Reset();
  CHECK(hold.IsLongHold(100));
  CHECK_FALSE(hold.isAfterHold());
}

TEST_CASE_FIXTURE(Fixture, "unused memory is freed regularly, and at the first of several warnings") {
  int cleaned = 0;
  Subscription cleaning = engine::TheAssets().onUnloadUnused.Add([&] { ++cleaned; });
  auto cleaner = std::make_unique<MemoryCleaner>();
  cleaner->Init(ioc.Require<IApplicationStatusService>(), 10, 600);
  // Must have no effect: the checks below still rely on the 10 and 600 seconds of the first Init.
  cleaner->Init(ioc.Require<IApplicationStatusService>(), 0, 0);
  auto warnAfter = [&](double seconds) {
    TheClock().Advance(seconds);
    TheFrameLoop().WarnOfLowMemory();
    return cleaned;
  };
  CHECK(warnAfter(0) == 1);
  // The 10 seconds run from the last cleaning, not from the last warning. The warning at 3 seconds
  // is ignored, and the one at 3 + 9 = 12 cleans, although only 9 seconds lie between them.
  CHECK(warnAfter(3) == 1);
  CHECK(warnAfter(9) == 2);
  TheFrameLoop().Step(600);
  CHECK(cleaned == 3);
  TheFrameLoop().Step(600);
  CHECK(cleaned == 4);
  cleaner.reset();
  // The cleaner is gone, so another 600 seconds must not free anything.
  TheFrameLoop().Step(600);
  CHECK(cleaned == 4);
}

TEST_CASE("hooks for the app's start, pauses and end run by priority, even if one fails") {
  ExpectErrors expected("a hook fails");
  told.clear();
  using enum StartHookMoment;
  InitializationHelper::AddHook(InitOnFirstStart, [] { told += "first "; });
  InitializationHelper::AddHook(InitOnFirstStart, [] { told += "last "; }, -1);
  // Higher priorities run first, so this hook at 10 fails before those at 0 and -1, which must
  // still run.
  InitializationHelper::AddHook(InitOnFirstStart, [] { throw InvalidOperationError("a hook fails"); }, 10);
  InitializationHelper::AddHook(InitOnFirstStartHomeThread, [] { told += "start "; });
  InitializationHelper::AddHook(onApplicationSuspend, [] { told += "suspend "; });
  InitializationHelper::AddHook(OnApplicationResume, [] { told += "resume "; });
  InitializationHelper::AddHook(OnQuit, [] { told += "quit "; });

  Ref<SceneObject> boot = SceneObject::Create("boot"), again = SceneObject::Create("boot");
  boot->Add<InitializationHelper>();
  again->Add<InitializationHelper>();
  // The second helper must remove its own object, and the text below shows that each hook ran only
  // once.
  CHECK_FALSE(again);
  TheFrameLoop().Step();
  TheFrameLoop().ChangePause(true);
  TheFrameLoop().ChangePause(false);
  TheFrameLoop().Quit();
  CHECK(told == "first last start suspend resume quit ");
}

}  // namespace
