/*
 * Shows short-lived bubbles whose life is measured by a run game timer. `Show` creates the bubble
 * and its timer, then hands the timer over in a command. When the timer completes, the widget
 * raises `onTimerEnded` and the visualizer deletes the bubble. `Clear` deletes those that are
 * still listed.
 */
#include "gui/rungame/bubbles/RunGameBubbleWidget.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/rungame/RunGameTimerComponent.h"
#include "game/rungame/RunGameViewCommands.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "gui/widgets/bubbles/IBubbleManager.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rungame_gui {

void RunGameCritBubbleView::Init() {
  _animation->Init();
  _colorAnimation->Init();
}

void RunGameBubbleWidget::Init(std::shared_ptr<RunGameTimerComponent> timer, RunGameBubbleWidgetType type) {
  _timerComponent = std::move(timer);
  _timerComponent->complete.AddListener(this, [this] { onTimerEnded.Raise(*this); });
  if (const Ref<RunGameBubbleView> view = ViewOf(type)) view->Init();
}

// A type without a view is logged and gives 0 seconds.
float RunGameBubbleWidget::GetShowTime(RunGameBubbleWidgetType type) const {
  const Ref<RunGameBubbleView> view = ViewOf(type);
  return view ? view->showTime() : 0;
}

Ref<RunGameBubbleView> RunGameBubbleWidget::ViewOf(RunGameBubbleWidgetType type) const {
  for (const Ref<RunGameBubbleView>& view : _runGameBubbleViews)
    if (view->bubbleWidgetType() == type) return view;
  CustomLog::LogError(Format("Can't get show time for bubble: {0}", type));
  return {};
}

void RunGameBubbleVisualizer::Show(const BubbleParameters& bubbleParams, RunGameBubbleWidgetType type,
                                   std::optional<float> showTime) {
  const Ref<RunGameBubbleWidget> widget = _bubbleManager.AddNewBubble<RunGameBubbleWidget>(bubbleParams);
  if (!widget) return;
  // The object's id names the timer, so bubbles shown at the same time don't share one.
  const std::string ident = std::to_string(widget->object().id());
  auto timer = std::make_shared<RunGameTimerComponent>();
  timer->SetTimer(ident, showTime ? *showTime : widget->GetShowTime(type), 0);
  widget->onTimerEnded.Add(this, &RunGameBubbleVisualizer::OnTimerEnded);
  widget->Init(timer, type);
  _bubbleWidgets.push_back(widget);
  // Sent last: by now the listeners are attached and the widget is listed, so even a timer that
  // ends at once finds what it has to remove.
  _commandDispatcher.DispatchCommand(RKRunGameUpdateTimerCommand{
      .action = RKRunGameUpdateTimerCommand::Action::update, .ident = ident, .timer = std::move(timer)});
}

void RunGameBubbleVisualizer::OnTimerEnded(RunGameBubbleWidget& widget) {
  const Ref<RunGameBubbleWidget> ended(&widget);
  // Only a listed bubble is deleted, so a timer that completes after `Clear` has no effect.
  if (std::erase(_bubbleWidgets, ended) > 0) _bubbleManager.DeleteBubble(ended);
}

void RunGameBubbleVisualizer::Clear() {
  // The list is emptied before the first deletion, so a call to `OnTimerEnded` meanwhile finds
  // nothing to delete twice.
  for (const Ref<RunGameBubbleWidget>& widget : std::exchange(_bubbleWidgets, {}))
    if (widget) _bubbleManager.DeleteBubble(widget);
}

}  // namespace rungame_gui
