/*
 * Checks how long a presenter lives and what still reaches it after its window is gone. A
 * HealPresenter loads a HealWindow, listens to it and to the Hospital, and appends what it hears
 * to the Hospital's string, which outlives both. The tests hold presenters and windows through
 * Ref, which doesn't keep them alive and reads as false once they are gone. Frames must pass
 * before such a check, because presenters and windows end during later frames.
 */
#include <doctest/doctest.h>

#include "gui/core/Presenter.h"

#include "core/events/TavrekEventWrapper.h"
#include "core/loop/ITickTackManager.h"
#include "core/start/IResyncedUI.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Image.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/core/GUIDialog.h"
#include "libs/tasks/BrambleTaskCompletionSource.h"
#include "tests/support/TestWindows.h"

// The sanitizer runtime provides this function, so the program must be linked with it.
extern "C" size_t __sanitizer_get_current_allocated_bytes();

using namespace gui;

namespace {

struct Hospital {
  TavrekEventWrapper<int> onRest;
  Event<> onRebuilt;  // never raised
  std::string told;
};

struct HealWindow final : GUIDialog {
  void OnCreated() override {
    // The click listener, the sprite and the endless tween are all things that have to go when the
    // window does; the tween would never finish by itself.
    _heal->AddClickListener(this, onHeal);
    GUIConstants::LoadMiscSprite(_icon, "bandage");
    TweenScale(_icon, 1.1f, 1).SetLoops(Endless);
  }

  Event<> onHeal;
  AUTHORED(ButtonProxy, _heal);
  AUTHORED(Image, _icon);
};

struct HealPresenter final : Presenter, ITicktackable {
  HealPresenter(Hospital& hospital, ITickTackManager& ticks) : hospital(hospital) { ticks.Register(this); }

  void Show() {
    window = LoadWindow<HealWindow>();
    // Close returns before onClosed is raised, so a tap on the button tells "healed " first and
    // "HealWindow closed " after it.
    window->onHeal.Add(this, [this] {
      window->Close();
      hospital.told += "healed ";
    });
    window->onClosed.Add(this, [this] { hospital.told += window->name() + " closed "; });
    hospital.onRest.AddListener(this, &HealPresenter::OnAnswer);
    // As no call can reveal a listener left behind on this event, only the byte count of the last
    // test can.
    hospital.onRebuilt.Add(this, &HealPresenter::TickTack);
    window->Show();
  }
  IBrambleTask<> ShowWhenKnown(IBrambleTask<int> answer) {
    // The coroutine holds this until it ends, after Show has loaded the window. Without it the
    // presenter would have no window during the wait and would end with the frame.
    auto stay = Stay();
    co_await answer;
    Show();
  }
  // Tells whether the window still existed when the answer came, as in "1 seen " or "1 unseen ".
  void OnAnswer(int value) { hospital.told += Format("{0} {1} ", value, window ? "seen" : "unseen"); }
  void TickTack() override {}

  using Presenter::StayingFor;
  Hospital& hospital;
  Ref<HealWindow> window;
};

struct Counter {
  Ref<HealWindow> window;
};

// The first presenter loads a window in its constructor, and the second takes it over.
struct DealPresenter final : Presenter {
  // The window in the counter decides the role: the first presenter finds none and loads it, the
  // second finds it and ties its own life to it.
  explicit DealPresenter(Counter& counter) {
    if (counter.window)
      LiveWith(counter.window);
    else
      counter.window = LoadWindow<HealWindow>();
  }
  using Presenter::LetGoOf;
};

struct Presenters : TestWindows {
  Presenters() {
    ioc.Register<Hospital, Hospital>();
    TheComponentList().Add<HealWindow>();
    TheTemplates().Put("GUI/GUIDialog/HealWindow", R"({ "use": "window",
      "/board": { "use": "dialog", "/icon": "icon", "/heal": "button" } })");
  }
  Hospital& hospital() { return ioc.Require<Hospital>(); }
};

}  // namespace

TEST_CASE_FIXTURE(Presenters, "a presenter that nobody holds exists as long as its window") {
  Ref<HealPresenter> presenter = NewPresenter<HealPresenter>();
  presenter->Show();
  Wait();
  hospital().onRest.Shoot(1);

  std::string expected = "1 seen HealWindow closed ";
  SUBCASE("closed by the player") {
    hand.Tap(presenter->window->_heal);
    expected = "1 seen healed HealWindow closed ";
    Wait();
  }
  SUBCASE("by a reconnect") {
    ioc.Require<IResyncedUI>().ResetUI();
    TheFrameLoop().Step();
  }
  CHECK_FALSE(presenter);
  // The event outlives the presenter, so a listener that wasn't removed would add "2 " to the
  // string here.
  hospital().onRest.Shoot(2);
  CHECK(hospital().told == expected);
  CHECK(TakeComplaints() == "");
}

TEST_CASE_FIXTURE(Presenters, "a late answer is ignored, unless the presenter waits for it") {
  Ref<HealPresenter> presenter = NewPresenter<HealPresenter>();
  presenter->Show();
  Delegate<int> usual(presenter.get(), &HealPresenter::OnAnswer);
  // Unlike the usual delegate, this one keeps the presenter alive until it is dropped, even after
  // the window has closed.
  Delegate<int> awaited = presenter->StayingFor(&HealPresenter::OnAnswer);
  presenter->window->Close();
  Wait();
  // The exchange empties the variable, and the temporary delegate dies at the end of this
  // statement. The presenter thus loses its last hold right after the call, as the next check
  // needs.
  std::exchange(awaited, {})(1);
  CHECK_FALSE(presenter);
  usual(2);
  CHECK(hospital().told == "HealWindow closed 1 unseen ");
}

TEST_CASE_FIXTURE(Presenters,
                  "a presenter without a window ends with the frame, unless it waits to open one") {
  BrambleTaskCompletionSource<int> answer;
  Ref<HealPresenter> idle = NewPresenter<HealPresenter>(), waiting = NewPresenter<HealPresenter>();
  waiting->ShowWhenKnown(answer.ResultTask());
  Wait();
  CHECK_FALSE(idle);
  answer.SetValue(1);
  Wait();
  REQUIRE(waiting);
  waiting->window->Close();
  Wait();
  CHECK_FALSE(waiting);
}

TEST_CASE_FIXTURE(Presenters, "a window can be loaded in a constructor, and passed to another presenter") {
  Counter counter;
  Ref<DealPresenter> first = NewPresenter<DealPresenter>(counter);
  Wait();
  // The first presenter must give the window up before the second takes it, or two presenters
  // would be tied to it.
  first->LetGoOf(counter.window);
  Ref<DealPresenter> second = NewPresenter<DealPresenter>(counter);
  Wait();
  CHECK_FALSE(first);
  CHECK(second);
}

TEST_CASE_FIXTURE(Presenters, "opening and closing a window a thousand times leaks nothing") {
  // Opens and closes the given number of windows, empties the logs that grow with use, and returns
  // the numbers of components and allocated bytes that remain.
  auto heldAfter = [this](int times) {
    for (int i = 0; i < times; ++i) {
      NewPresenter<HealPresenter>()->Show();
      TheFrameLoop().Step(0.1);
      windows().currentWindow()->Close();
      TheFrameLoop().Step(0.1, 3);
    }
    Wait();
    // Swapping with a new string also frees the buffer, which clear() would keep and so add to the
    // byte count.
    std::string().swap(hospital().told);
    server->TakeNames();
    TakeComplaints();  // drops complaints about unanswered pings
    TheConsole().TakeHeldBack();
    return std::pair(SceneObject::FindAll<Component>().size(), __sanitizer_get_current_allocated_bytes());
  };
  // The first twenty rounds let one-time allocations happen before the baseline is taken.
  auto [components, bytes] = heldAfter(20);
  auto [componentsAfter, bytesAfter] = heldAfter(1000);
  CHECK(componentsAfter == components);
  CHECK(bytesAfter < bytes + 4000);  // one leaked listener per window would need more
}
