/*
 * Taps and holds buttons built from templates, and compares what was heard with an expected text.
 * The fixture is click listener, lock strategy and warning handler in one, and all three write to
 * the same string, so a single comparison covers both the events and their order. Locks of the
 * scene are counted separately. Tests with animated clicks or holds call Wait before they read the
 * result.
 */
#include <doctest/doctest.h>

#include "gui/controls/ButtonProxy.h"

#include "engine/render/Material.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "gui/core/GUITriggers.h"
#include "gui/core/canvas/UIBlocker.h"
#include "tests/support/ExpectErrors.h"
#include "tests/support/TestWindows.h"

using namespace gui;
using enum ButtonLockReasons;

namespace {

struct Buttons : TestWindows, ILockHandleStrategy {
  Buttons() {
    dispatcher().AddHandler(this, &Buttons::OnWarning);
    dispatcher().AddHandler(this, &Buttons::OnSceneLock);
  }

  virtual ~Buttons() = default;

  Ref<ButtonProxy> NewButton(std::string_view settings = "") {
    Ref<ButtonProxy> made =
        Make(Format(R"({{ "use": "iconButton", "ButtonProxy": {{ {0} }} }})", settings))->Get<ButtonProxy>();
    made->AddClickListener(this, &Buttons::OnClick);
    return made;
  }
  // Empties the log as well, so that each check sees only what happened since the previous one.
  std::string Told() { return std::exchange(told, ""); }

  void OnClick() {
    told += "click ";
    // The click is logged before the throw, so a failing listener can still be seen to have run.
    if (fails) throw InvalidOperationError("no");
  }
  void OnWarning(const ShowWarningTrigger& warning) {
    // The pointer form of any_cast gives null instead of throwing, so a warning whose context
    // isn't an int is logged with 0.
    const int* context = std::any_cast<int>(&warning.context);
    told += Format("{0}({1},{2}) ", warning.code, context ? *context : 0, warning.customColor);
  }
  // Locks minus unlocks: 0 means that they balance.
  void OnSceneLock(const LockObjectTrigger& trigger) { sceneLocks += trigger.isAdd ? 1 : -1; }
  void OnButtonClicked(bool isLocked, ButtonLockReasons) override { told += isLocked ? "refused " : "seen "; }
  void OnChangeLockState(bool isLocked, ButtonLockReasons reason) override {
    told += isLocked ? "locked:" + NameOf(reason) + " " : "free ";
  }

  std::string told;
  int sceneLocks = 0;
  bool fails = false;
};

constexpr std::string_view Animated = R"("animateClick": true, "blockAllUIWhileClick": true)";

}  // namespace

TEST_CASE_FIXTURE(Buttons, "a locked button is grey, and a tap shows the oldest reason") {
  Ref<ButtonProxy> button = NewButton();
  Ref<Image> face = button->object().Get<Image>(), symbol = button->object().Find("symbol")->Get<Image>();
  symbol->SetMaterial(Material::Named("own"));
  button->AddLockHandlerStrategy(this);
  hand.Tap(button);
  // The strategy learns the present state without waiting for a change, hence "free", and it hears
  // of a tap before the click listener does.
  CHECK(Told() == "free seen click ");

  button->SetLock(no_slots, true);
  button->SetLock(feature_lock, true, 7, "FF0000FF");
  button->SetLock(no_slots, true, 3);
  hand.Tap(button);
  // Setting no_slots again replaces its number, 0 by 3, but keeps its place ahead of feature_lock.
  // The strategy is told just of the first lock, because the button was already locked when the
  // others came.
  CHECK(Told() == "locked:no_slots refused no_slots(3,) ");
  button->SetLock(no_slots, false);
  hand.Tap(button);
  // No "free" appears when no_slots goes, since feature_lock still holds the button.
  CHECK(Told() == "refused feature_lock(7,FF0000FF) ");
  CHECK(face->material()->name() == "grayScaler_half");

  button->ClearLocks();
  // Unlocking gives back to each image the material it had before: no material to the face, "own"
  // to the symbol.
  CHECK_FALSE(face->material());
  CHECK(symbol->material()->name() == "own");
  button->SetLock(none, true);
  hand.Tap(button);
  // The reason none locks the button like the others, but a tap then raises no warning.
  CHECK(Told() == "free locked:none refused ");
}

TEST_CASE_FIXTURE(Buttons, "a button that hides while it is locked can't be tapped") {
  Ref<ButtonProxy> button = NewButton(R"("disableStateMode": "Hide")");
  button->SetLock(no_slots, true);
  hand.Tap({540, 960});
  CHECK(button->object().Get<CanvasGroup>()->alpha() == 0);
  button->SetLock(no_slots, false);
  hand.Tap({540, 960});
  // Only the second tap left a trace. The first one didn't even raise the warning for no_slots, as
  // it would on a visible locked button.
  CHECK(Told() == "click ");
}

TEST_CASE_FIXTURE(Buttons, "an animated click blocks the screen, acts once, and always unblocks the screen") {
  ExpectErrors errors("InvalidOperationError: no");
  Ref<ButtonProxy> button = NewButton(Animated);
  hand.Tap(button);
  // This click arrives while the first is still animated. It must neither lock the scene a second
  // time nor lead to a second "click" at the end.
  button->InvokeClickIfActive();
  CHECK(told == "");
  CHECK(sceneLocks == 1);
  CHECK(GUICanvasGlobalContainer::uiBlocker()->isBlocking());

  std::string expected = "click ";
  // doctest runs the whole test again for each SUBCASE, with a new fixture, so every case starts
  // in the middle of a fresh animation.
  SUBCASE("without trouble") {}
  SUBCASE("although the listener fails") { fails = true; }
  SUBCASE("although the button is locked meanwhile") {
    // The lock is looked at again when the animation ends, so the player gets the warning instead
    // of the click.
    button->SetLock(no_slots, true), expected = "no_slots(0,) ";
  }
  SUBCASE("although its row is recycled") { button->ClearAllListners(), expected = ""; }
  SUBCASE("although the button is destroyed") { button->object().Destroy(), expected = ""; }
  Wait();
  CHECK(Told() == expected);
  CHECK(sceneLocks == 0);
  CHECK_FALSE(GUICanvasGlobalContainer::uiBlocker()->isBlocking());
  if (expected.empty()) return;

  CHECK(button->transform().localScale() == Vector3::One());
  // A second tap with the same result shows that the button isn't stuck in its first click, even
  // after an exception.
  hand.Tap(button);
  Wait();
  CHECK(Told() == expected);
}

TEST_CASE_FIXTURE(
    Buttons,
    "a second listener of an animated button is called at once, but not while the button is locked") {
  Ref<ButtonProxy> button = NewButton(Animated);
  // NewButton has already added OnClick, whose "click" waits for the animation; this listener
  // doesn't wait and so comes first in the log. While locked, neither runs, and there is one
  // warning rather than two.
  button->AddClickListener([this] { told += "second "; });
  for (auto [locked, expected] : {std::pair(false, "second click "), {true, "no_keys(0,) "}}) {
    button->SetLock(no_keys, locked);
    hand.Tap(button);
    Wait();
    CHECK(Told() == expected);
  }
}

TEST_CASE_FIXTURE(Buttons, "a click on another button completes the first button's click at once") {
  Ref<ButtonProxy> first = NewButton(Animated), second = NewButton(Animated);
  first->InvokeClickIfActive();
  second->InvokeClickIfActive();
  // The second button is still animated here, so this "click" is the first button's, brought
  // forward.
  CHECK(Told() == "click ");
  Wait();
  CHECK(Told() == "click ");
}

TEST_CASE_FIXTURE(Buttons, "a long press isn't a click, and always ends") {
  Ref<ButtonProxy> button = NewButton();
  button->AddHoldListener([this] { told += "start "; }, [this] { told += "end "; });
  // The limit for a long press lies between 0.1 and 0.5 seconds. The end listener is called after
  // a short press too, without a start, so it has to cope with that. The last case shows that a
  // long press doesn't spoil the next click.
  for (auto [seconds, expected] :
       {std::pair(0.1f, "click end "), {0.5f, "start end "}, {0.0f, "click end "}}) {
    hand.Hold(button, seconds);
    Wait();
    CHECK(Told() == expected);
  }
  CHECK(button->transform().localScale() == Vector3::One());

  TheInput().TouchDown(0, {540, 960});
  Wait();
  // The finger is still down, so it is the deactivation that has to end the press.
  button->SetButtonActive(false);
  CHECK(Told() == "start end ");
}

TEST_CASE_FIXTURE(Buttons, "a locked button whose listeners are all gone shows no warning") {
  Ref<ButtonProxy> button = NewButton();
  Ref<SceneObject> owner = SceneObject::Create("owner");
  button->AddClickListener(owner.get(), [] {});
  owner->DestroyNow();
  // The other listener went with its owner. This one is found by the same pair of object and
  // method that it was added with.
  button->RemoveClickListener({this, &Buttons::OnClick});
  button->SetLock(no_keys, true);
  hand.Tap(button);
  CHECK(Told() == "");
}
