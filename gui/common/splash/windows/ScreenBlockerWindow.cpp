/*
 * Shows and hides the touch blocker, with or without animation, so that a new Show or Hide
 * overrides the animation of the one before.
 */
#include "gui/common/splash/windows/ScreenBlockerWindow.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Controls.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"

namespace gui {

void ButtonContainerView::Created() { _button->onClick.Add(this, &ButtonContainerView::OnClick); }

void ButtonContainerView::SetVisible(bool visible) {
  object().SetActive(visible);
  if (visible) return _buttonAnimation->Init();
  _buttonAnimation->Cancel();
}

void ScreenBlockerWindow::Show(bool withAnimation) {
  // If it played on, it would end in Deactivate and close the window just shown.
  _hideAnim->Cancel();
  object().SetActive(true);
  if (buttonContainer) buttonContainer->SetVisible(false);
  if (withAnimation) return _showAnim->Init();
  _showAnim->Cancel();
  object().Get<CanvasGroup>()->SetAlpha(1);
}

void ScreenBlockerWindow::Hide(bool withAnimation) {
  if (!object().isActive()) return;
  _showAnim->Cancel();
  if (!withAnimation) return Deactivate();
  // A repeated Hide lets the running animation finish instead of restarting it.
  if (!_hideAnim->isPlaying()) _hideAnim->Init({this, &ScreenBlockerWindow::Deactivate});
}

void ScreenBlockerWindow::Deactivate() { object().SetActive(false); }

}  // namespace gui
