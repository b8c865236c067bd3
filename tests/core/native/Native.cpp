/*
 * Checks what the game gets when native calls throw, and how an answer travels from a native
 * dialog back to the code that asked. The dialog context here shows nothing: it stores the answer
 * callbacks, and the test calls them later in place of a pressed button.
 */
#include <doctest/doctest.h>

#include "core/native/NativeBindingsBridge.h"
#include "core/native/NativeDialog.h"
#include "libs/base/Errors.h"
#include "libs/base/MainThread.h"

using namespace core;

TEST_CASE("a device that fails gives a safe answer") {
  struct Broken : NativeBindings {
    bool HasNotificationsPermission() override { throw NotSupportedError("no"); }
    bool CanScheduleExactAlarms() override { throw NotSupportedError("no"); }
    void OpenAppSystemSettings() override { throw NotSupportedError("no"); }
  };
  NativeBindingsBridge bridge(std::make_unique<Broken>());
  CHECK(bridge.HasNotificationsPermission() == NativeNotificationPermissionState::Unknown);
  CHECK_FALSE(bridge.Android()->CanScheduleExactAlarms());
  CHECK_NOTHROW(bridge.OpenAppSystemSettings());
}

TEST_CASE("each dialog answers to its own asker, on the main thread's next round") {
  struct Script : IDialogContext {
    // The helper takes over the Script, so the callbacks are kept in a vector that belongs to the
    // test and that stays within its reach.
    std::vector<std::function<void(NativeButtonType)>>& open;
    explicit Script(std::vector<std::function<void(NativeButtonType)>>& open) : open(open) {}
    void Show(const NativeDialogParams&, std::function<void(NativeButtonType)> answer) override {
      open.push_back(answer);
    }
  };
  std::vector<std::function<void(NativeButtonType)>> open;
  NativeDialogHelper::SetContext(std::make_unique<Script>(open));
  std::string answers;
  auto ask = [&](const char* name) {
    NativeDialogHelper::Show({.Title = name, .ResultCallback = [&answers, name](NativeButtonType button) {
                                answers += name + NameOf(button) + " ";
                              }});
  };
  ask("a"), ask("b");
  open.at(0)(NativeButtonType::Negative);
  // A pressed button only posts the answer; the asker hears of it when RunPosted runs.
  CHECK(answers == "");
  MainThread::RunPosted();
  open.at(1)(NativeButtonType::Positive);
  MainThread::RunPosted();
  CHECK(answers == "aNegative bPositive ");
}
