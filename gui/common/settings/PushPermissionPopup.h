#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/core/Presenter.h"

namespace core {
class INativeBindingsBridge;
}

namespace gui {

// Asks the player to allow notifications. The presenter closes the window.
class PushPermissionPopupWindow final : public GUIDialog {
 private:
  void OnCreated() override;

  AUTHORED(ButtonProxy, _applyButton);
  AUTHORED_LIST(ButtonProxy, _cancelButtons, 2);
};

class PushPermissionPopupPresenter final : public Presenter {
 public:
  Event<> OnCompleteUserInteraction;  // the player has answered yes or no
  Event<> OnWindowClosed;

  explicit PushPermissionPopupPresenter(INativeBindingsBridge& nativeBindings)
      : _nativeBindings(nativeBindings) {}
  void Show();

 private:
  void OnApply();
  void OnCancel();
  void OnClosed() { OnWindowClosed.Raise(); }

  INativeBindingsBridge& _nativeBindings;
  Ref<PushPermissionPopupWindow> _window;
};

}  // namespace gui
