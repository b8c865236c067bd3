/*
 * Shows a dialog through a replaceable context, and shows it again until it is closed in a
 * permitted way. Show hands the context an answer function, which posts the player's choice and,
 * if needed, the next Show to the main thread.
 */
#include "core/native/NativeDialog.h"

#include "engine/device/MessageBox.h"
#include "libs/base/MainThread.h"
#include "libs/base/ResettableSingleton.h"

namespace core {

namespace {

// Calls `answer` before Show returns, since the message box gives back the pressed button
// directly.
class DesktopDialog final : public IDialogContext {
 public:
  void Show(const NativeDialogParams& params, Answer answer) override {
    std::vector<std::string> titles;
    std::vector<NativeButtonType> types;
    auto add = [&](const std::string& title, NativeButtonType type) {
      // Leaving out a button shifts the indexes of those after it, so `types` is filled in step
      // with `titles`. Without a neutral title, index 1 means Negative.
      if (title.empty()) return;
      titles.push_back(title);
      types.push_back(type);
    };
    add(params.PositiveButtonTitle, NativeButtonType::Positive);
    add(params.NeutralButtonTitle, NativeButtonType::Neutral);
    add(params.NegativeButtonTitle, NativeButtonType::Negative);
    std::optional<size_t> pressed = engine::ShowMessageBox(params.Title, params.Description, titles);
    answer(pressed ? std::optional(types.at(*pressed)) : std::nullopt);
  }
};

struct State {
  std::unique_ptr<IDialogContext> context = std::make_unique<DesktopDialog>();
};

// No button means that the player dismissed the dialog, which `Cancelable` decides. Otherwise the
// flag of the pressed button counts.
bool ClosesWith(const NativeDialogParams& params, std::optional<NativeButtonType> button) {
  if (!button) return params.Cancelable;
  if (button == NativeButtonType::Positive) return params.CloseOnPositive;
  return button == NativeButtonType::Neutral ? params.CloseOnNeutral : params.CloseOnNegative;
}

}  // namespace

void NativeDialogHelper::Show(NativeDialogParams params) {
  // Copies `params`, because the answer may come after this call has returned.
  ResettableSingleton<State>().context->Show(params, [params](std::optional<NativeButtonType> button) {
    if (button && params.ResultCallback)
      MainThread::Post([callback = params.ResultCallback, button] { callback(*button); });
    // Posted after the result callback, and not called directly, so an automatic context that
    // answers at once doesn't recurse. The new Show looks up the context again and so uses a
    // replacement made meanwhile.
    if (!ClosesWith(params, button)) MainThread::Post([params] { Show(params); });
  });
}

void NativeDialogHelper::SetContext(std::unique_ptr<IDialogContext> context) {
  ResettableSingleton<State>().context = std::move(context);
}

}  // namespace core
