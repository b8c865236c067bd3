/*
 * Shows the wagon, its side bar button and its bubble, and passes taps on as events. The wagon and
 * the button hand themselves to the presenter by a command, and the presenter then calls Show and
 * Hide on them. When the button becomes visible it asks through onTryShow, but when it stops being
 * visible it hides on its own.
 */
#include "gui/wagon/event/WagonEventViews.h"

#include "core/audio/AudioHelper.h"
#include "core/audio/SoundPlayerEntity.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Ease.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Image.h"
#include "game/wagon/IWagonGameFacade.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/hud/sidebar/Lamp.h"
#include "gui/wagon/event/WagonEventCommands.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"

namespace wagon_gui {

void WagonGameEventView::Started() {
  // The function may be called after the view is gone, so it holds a Ref and tests it first.
  _soundPlayer->SetAllowPlayChecker([self = Ref(this)] { return self && self->AllowPlayChecker(); });
  if (!_wagonGameManager) return Hide();
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(BindWagonGameEventViewCommand{.wagonView = this});
}

void WagonGameEventView::Show(bool isSyncCompleted) {
  object().SetActive(true);
  _vanAnimator->SetBool("isSyncCompleted", isSyncCompleted);
}

void WagonGameEventView::Hide() {
  _vanAnimator->SetBool("isSyncCompleted", false);
  object().SetActive(false);
}

void WagonGameEventView::TryPlaySound(GUISound sound) const {
  if (AllowPlayChecker()) AudioHelper::PlayGUISound(sound);
}

bool WagonGameEventView::AllowPlayChecker() const { return !_wagonGameManager->IsInWagonMiniGame(); }

// ---- the side bar

void WagonGameEventWidgetView::Created() { _clickButton->AddClickListener(this, onClick); }

void WagonGameEventWidgetView::OnInitiallyEnableVisibility() {
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(BindWagonGameEventWidgetCommand{.widgetView = this});
}

void WagonGameEventWidgetView::OnVisibilityChanged(bool isVisible) {
  if (isVisible)
    onTryShow.Raise();
  else
    Hide();
}

void WagonGameEventWidgetView::Show() {
  BaseSidebarElement::Show();
  object().SetActive(true);
  // A hide that is still running would deactivate the object at its end, in the middle of the
  // show.
  _hideAnimation->Cancel();
  _showAnimation->Init({this, &WagonGameEventWidgetView::StartLampAnimation});
}

void WagonGameEventWidgetView::Hide() {
  BaseSidebarElement::Hide();
  if (!object().isActive()) return;
  // The show animation ends by starting the lamp, so it is cancelled before the lamp is stopped.
  _showAnimation->Cancel();
  StopLampAnimation();
  _hideAnimation->Init({this, [this] { object().SetActive(false); }});
}

void WagonGameEventWidgetView::StartLampAnimation() {
  _lampAnimation.Kill();
  _lampAnimation = BlinkLamp(this, _lampRoot);
}

void WagonGameEventWidgetView::StopLampAnimation() {
  _lampAnimation.Kill();
  _lampRoot->object().SetActive(false);
  // Blinking can be cut off at a half-faded lamp, so full alpha is restored for the next start.
  _lampRoot->SetAlpha(1);
}

// ---- the bubble

void WagonGameBubbleWidget::OnAwake() { _button->AddClickListener(this, onBubbleClick); }

void WagonGameBubbleWidget::StartPunchAnimation() {
  // During the punch isPlaying is true, and during the pause _punchAnimation is set, so a call in
  // either phase can't start a second loop.
  if (_punchAnimation || _punch->isPlaying()) return;
  _punch->Init({this, [this] {
                  _punchAnimation = Sequence(this).AppendInterval(_animationInterval).OnComplete([this] {
                    // Emptied first, or the check at the top would end the loop after one pause.
                    _punchAnimation = {};
                    StartPunchAnimation();
                  });
                }});
}

void WagonGameBubbleWidget::StopPunch() {
  _punch->Cancel();
  _punchAnimation.Kill();
}

Transform& WagonGameBubbleWidget::buttonTransform() const { return _button->transform(); }

}  // namespace wagon_gui
