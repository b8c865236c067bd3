/*
 * Implements the windows that come before a round. They hold no game logic: clicks go out through
 * public events, and the presenters decide when to change texts or enable buttons. Delays and
 * animations report back through delegates, which lets a presenter chain its steps.
 */
#include "gui/wagon/start/WagonStartWindows.h"

#include "core/commands/time/TimeUtils.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"

namespace wagon_gui {

void WagonGameStartWindow::OnCreated() { _start->AddClickListener(this, onStartClick); }

void WagonGameStartWindow::Init(bool hasExtraTime, float duration) {
  _timer->SetText(TimeUtils::ToTimeStringMinutesSeconds(duration));
  _timer->SetColor(hasExtraTime ? _positiveColor : _normalColor);
  // Hides the icon through its alpha, so its object stays active.
  _timerSubIcon->SetAlpha(hasExtraTime ? 1 : 0);
  _buttonTitle->SetText(Localized(hasExtraTime ? "gui/window/wagon_game_start/button/continue"
                                               : "gui/window/wagon_game_start/button/start"));
}

void WagonTutorialWindow::OnCreated() { _continue->AddClickListener(this, onContinueClicked); }

void WagonTutorialWindow::SetContinueActive(bool isBtnActive) {
  // Switching off is immediate. Switching on waits for the animation to finish, so the button
  // can't be pressed while it is still appearing.
  if (!isBtnActive) return _btnGroup->SetInteractable(false);
  _buttonAnim->Init({this, [this] { _btnGroup->SetInteractable(true); }});
}

void WagonPreviewWindow::SetText(const std::string& text, bool withAnimation, bool isNumber,
                                 Delegate<> onComplete) {
  // The size tag has no closing tag, so it enlarges the whole number: "3" becomes "<size=+30>3".
  _text->SetText(isNumber ? "<size=+30>" + text : text);
  if (withAnimation) _textChangeAnimation->Init(std::move(onComplete));
}

void WagonPreviewWindow::WaitAndTriggerAction(Delegate<> onWaitEnded) {
  // Runs in unscaled time, so a changed game speed doesn't alter the wait.
  Sequence(this).AppendInterval(_waitTime).Append(std::move(onWaitEnded)).SetUnscaled();
}

}  // namespace wagon_gui
