/*
 * Switches a workbench bubble between cooling down and ready. SetComplete plays the show or hide
 * animation, and when that ends, OnShowAnimationFinished starts the flow animation if the bench is
 * ready.
 */
#include "gui/craft/slots/WorkBenchBubbleWidget.h"

#include "core/commands/time/TimeUtils.h"
#include "engine/ui/Text.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"

namespace craft_gui {

void WorkBenchBubbleWidget::SetComplete(bool complete) {
  _isComplete = complete;
  _completeStateAnimations->SetupAnimation(ShowCompleteState, complete);
  _completeStateAnimations->SetupAnimation(HideCompleteState, !complete);
  _completeGO->SetActive(complete);
  // Progress 1 also blanks the time text.
  if (complete) SetProgress(1, 0);
  _flowAnimation->Cancel();
  _completeStateAnimations->Init({this, &WorkBenchBubbleWidget::OnShowAnimationFinished});
}

void WorkBenchBubbleWidget::SetProgress(float progress, double secondsLeft) {
  _time->SetText(progress >= 1 ? "" : TimeUtils::ToTimeString(secondsLeft, false));
  _progressBar->SetProgress(progress);
}

void WorkBenchBubbleWidget::OnShowAnimationFinished() {
  Transform& flow = _flowAnimation->transform();
  // The first position is kept, because a cancelled flow animation may leave the object off its
  // place.
  if (!_initPosition) _initPosition = flow.localPosition();
  flow.SetLocalPosition(*_initPosition);
  if (_isComplete) _flowAnimation->Init();
}

}  // namespace craft_gui
