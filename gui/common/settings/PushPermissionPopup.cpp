/*
 * Forwards the window's buttons to the presenter, which reports the answer, opens the system
 * settings after a yes, and closes the window.
 */
#include "gui/common/settings/PushPermissionPopup.h"

#include "core/native/INativeBindingsBridge.h"
#include "gui/controls/ButtonProxy.h"

namespace gui {

void PushPermissionPopupWindow::OnCreated() {
  _applyButton->AddClickListener(this, onOk);
  for (const Ref<ButtonProxy>& button : _cancelButtons) button->AddClickListener(this, onCancel);
}

void PushPermissionPopupPresenter::Show() {
  _window = LoadWindow<PushPermissionPopupWindow>();
  _window->onOk.Add(this, &PushPermissionPopupPresenter::OnApply);
  _window->onCancel.Add(this, &PushPermissionPopupPresenter::OnCancel);
  _window->onClosed.Add(this, &PushPermissionPopupPresenter::OnClosed);
  _window->Show();
}

void PushPermissionPopupPresenter::OnApply() {
  // Raised before Close, so that listeners learn of the answer before OnWindowClosed, after which
  // the owner may drop this presenter.
  OnCompleteUserInteraction.Raise();
  _nativeBindings.OpenAppSystemSettings();
  _window->Close();
}

void PushPermissionPopupPresenter::OnCancel() {
  OnCompleteUserInteraction.Raise();
  _window->Close();
}

}  // namespace gui
