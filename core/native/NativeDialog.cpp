#include "core/native/NativeDialog.h"

#include "engine/device/MessageBox.h"
#include "libs/base/MainThread.h"
#include "libs/base/PerRun.h"

namespace core {

namespace {

class DesktopDialog final : public IDialogContext {
 public:
  void Show(const NativeDialogParams& params, std::function<void(NativeButtonType)> answer) override {
    std::vector<std::string> titles;
    std::vector<NativeButtonType> types;
    auto add = [&](const std::string& title, NativeButtonType type) {
      if (title.empty()) return;
      titles.push_back(title);
      types.push_back(type);
    };
    add(params.PositiveButtonTitle, NativeButtonType::Positive);
    add(params.NeutralButtonTitle, NativeButtonType::Neutral);
    add(params.NegativeButtonTitle, NativeButtonType::Negative);
    std::optional<size_t> pressed;
    do pressed = engine::ShowMessageBox(params.Title, params.Description, titles);
    while (!pressed && !params.Cancelable);
    if (pressed) answer(types.at(*pressed));
  }
};

struct State {
  std::unique_ptr<IDialogContext> context = std::make_unique<DesktopDialog>();
};

}  // namespace

void NativeDialogHelper::Show(NativeDialogParams params) {
  PerRun<State>().context->Show(params, [callback = params.ResultCallback](NativeButtonType button) {
    if (callback) MainThread::Post([callback, button] { callback(button); });
  });
}

void NativeDialogHelper::SetContext(std::unique_ptr<IDialogContext> context) {
  PerRun<State>().context = std::move(context);
}

}  // namespace core
