/*
 * Hides the cuts between shop and cutscene behind a fader and watches for a double tap. The caller
 * can change the scene in the `onFaded` callbacks, which run while the fader is opaque.
 */
#include "gui/goals/cutscenes/CutsceneWindow.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "gui/common/splash/SplashScreenCommands.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "libs/base/Clock.h"

namespace goals_gui {

void CutsceneWindow::OnCreated() {
  _skipButton->AddClickListener(this, &CutsceneWindow::OnSkipClick);
  for (const Ref<CanvasGroup>& group : {_controlsGroup, _fader, _skipCanvasGroup}) group->SetAlpha(0);
}

void CutsceneWindow::Fade(Delegate<> onFaded) {
  _controlsGroup->SetAlpha(1);
  _fader->SetAlpha(1);
  // The fader is made opaque before the command goes out, so that it already covers the scene.
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(SplashScreenHideScreenBlockerOpaqueTrigger());
  onFaded();
  _fadeSequence = Sequence(this).Append(TweenAlpha(_fader, 0, _fadeInOutTime));
}

void CutsceneWindow::AnimateAndClose(Delegate<> onFaded) {
  // Only the first call counts; the `onFaded` of a later one is never called.
  if (std::exchange(_closing, true)) return;
  onSkip = {};
  _fadeSequence.Kill();
  _fadeSequence = Sequence(this)
                      .Append(TweenAlpha(_fader, 1, _fadeInOutTime))
                      .Append([this] { _controlsGroup->SetAlpha(0); })
                      .Append(std::move(onFaded))
                      .Append(TweenAlpha(_fader, 0, _fadeInOutTime))
                      .OnComplete([this] { Close(); });
}

void CutsceneWindow::OnSkipClick() {
  _textAnimation->Cancel();
  double now = TheClock().time();
  // With the default of 2 seconds, taps at 10 and 11.5 skip the cutscene. Taps at 10 and 12 don't,
  // and the second of them counts as a new first tap.
  if (_lastClickTime && now - *_lastClickTime < _tapToSkipTime) {
    _skipCanvasGroup->SetAlpha(0);
    return Delegate<>(onSkip)();  // a copy, because the call may reset `onSkip`
  }
  _lastClickTime = now;
  _textAnimation->Init();
}

}  // namespace goals_gui
