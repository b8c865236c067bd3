/*
 * Draws a window in which a developer picks how a purchase ends, and passes the choice to the
 * callback given to ShowDialog. The window builds its controls when enabled, and a click on an
 * answer destroys its object and reports through onClosed. If the toggle was ticked, the dialog
 * object keeps the choice and answers later calls from it without a window.
 */
#include "social_sdk/payment/MockPaymentDialog.h"

#include "engine/device/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/controls/Controls.h"
#include "social_sdk/device/KinswayGuiUtils.h"

namespace social_sdk {

namespace {

struct MockPaymentDialogWindowResult {
  bool shouldSaveTillClose;
  MockPaymentDialogResult result;
};

// Has a button for each MockPaymentDialogResult, and a toggle that saves the answer.
class DefaultMockPaymentDialogWindow final : public Component {
 public:
  Delegate<MockPaymentDialogWindowResult> onClosed;

 protected:
  void Enabled() override {
    using Gui = KinswayGuiUtils;
    constexpr int32_t buttons = std::size(captions);
    const Rect place = Gui::GetWindowRect(10, 15);
    // One row for the title, six for the buttons and one for the toggle make 8 rows, numbered 0 to
    // 7.
    auto row = [&](int32_t index) { return Gui::GetWindowElementRect(index, buttons + 2, place, 2); };
    const int32_t captionFontSize = TheScreen().width() * 80 / 1920,
                  fontSize = TheScreen().width() * 70 / 1920;

    _inputBlocker = Gui::CreateInputBlocker();
    Ref<SceneObject> window = Gui::DrawWindow(_inputBlocker, place);
    Gui::DrawLabel(window, row(0), "Select payment option", captionFontSize);
    for (int32_t i = 0; i < buttons; ++i)
      _clicks.push_back(Gui::DrawButton(window, row(i + 1), captions[i], fontSize)->onClick.Add([this, i] {
        // The index becomes the answer: button 2, "Emulate deferred success", yields
        // SuccessDeferredPurchase.
        Close(MockPaymentDialogResult(i));
      }));
    Ref<Button> toggle =
        Gui::DrawToggle(window, row(buttons + 1), "Save result until next launch", 30, fontSize);
    // The active state of this mark is the toggle's only state, and Close reads it from here.
    _tick = toggle->object().Find("mark");
    _clicks.push_back(toggle->onClick.Add([this] { _tick->SetActive(!_tick->isActive()); }));
  }

  void Disabled() override {
    if (_inputBlocker) _inputBlocker->Destroy();
  }

 private:
  // In the order of MockPaymentDialogResult.
  static constexpr const char* captions[] = {
      "Emulate success",       "Emulate fail", "Emulate deferred success",
      "Emulate deferred fail", "Real payment", "Cancel"};

  void Close(MockPaymentDialogResult result) {
    object().Destroy();
    std::exchange(onClosed, {})({_tick->isActive(), result});
  }

  Ref<SceneObject> _inputBlocker, _tick;
  std::vector<Subscription> _clicks;
};

}  // namespace

void DefaultMockPaymentDialog::ShowDialog(Delegate<MockPaymentDialogResult> callback) {
  if (_savedResult) return callback(*_savedResult);
  Ref<SceneObject> object = SceneObject::Create("MockPaymentDialog");
  object->KeepAcrossScenes();
  object->Add<DefaultMockPaymentDialogWindow>()->onClosed = {
      this, [this, callback](MockPaymentDialogWindowResult chosen) {
        // Saved before the callback runs, so that a purchase started from within it already gets
        // the saved answer.
        if (chosen.shouldSaveTillClose) _savedResult = chosen.result;
        callback(chosen.result);
      }};
}

}  // namespace social_sdk
