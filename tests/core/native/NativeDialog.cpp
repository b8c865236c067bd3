/*
 * Follows a dialog's answer from the screen to its caller, with a context that only stores the
 * answer callbacks, so that the test can press the buttons. An answer is first posted and then
 * delivered by MainThread::RunPosted, so a caller hears nothing until that has run.
 */
#include "core/native/NativeDialog.h"

#include <doctest/doctest.h>

#include "libs/base/MainThread.h"

using namespace core;

namespace {

// The dialogs on the screen, which the test answers.
using Open = std::vector<IDialogContext::Answer>;
struct Script final : IDialogContext {
  explicit Script(Open& open) : open(open) {}
  void Show(const NativeDialogParams&, Answer answer) override { open.push_back(std::move(answer)); }
  Open& open;
};

}  // namespace

TEST_CASE("a dialog's answer reaches its own caller, in the next frame of the main thread") {
  Open open;
  NativeDialogHelper::SetContext(std::make_unique<Script>(open));
  std::string answers;
  auto ask = [&](const char* name) {
    NativeDialogHelper::Show({.Title = name, .ResultCallback = [&answers, name](NativeButtonType button) {
                                answers += name + NameOf(button) + " ";
                              }});
  };
  ask("a"), ask("b");
  open.at(0)(NativeButtonType::Negative);
  CHECK(answers == "");
  MainThread::RunPosted();
  open.at(1)(NativeButtonType::Positive);
  MainThread::RunPosted();
  CHECK(answers == "aNegative bPositive ");
}

TEST_CASE("a dialog is shown again until a button that closes it is pressed") {
  Open open;
  NativeDialogHelper::SetContext(std::make_unique<Script>(open));
  std::string answers;
  NativeDialogHelper::Show(
      {.Cancelable = false,
       .CloseOnPositive = false,
       .CloseOnNegative = false,
       .ResultCallback = [&](NativeButtonType button) { answers += NameOf(button) + " "; }});
  using enum NativeButtonType;
  // Positive, no button and Negative each bring the dialog up again, and Neutral closes it: 1 + 3
  // = 4 dialogs. Closing it without a button isn't reported, so there are three names. The first
  // element is spelled out because the list's type can't be deduced from bare braces.
  for (std::optional<NativeButtonType> pressed : {std::optional(Positive), {}, {Negative}, {Neutral}}) {
    open.back()(pressed);
    MainThread::RunPosted();
  }
  CHECK(answers == "Positive Negative Neutral ");
  CHECK(open.size() == 4);
}
