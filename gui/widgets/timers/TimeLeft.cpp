/*
 * Keeps one subscription to a timer's progress event and passes on the timer's remaining duration,
 * not the event's progress value.
 */
#include "gui/widgets/timers/TimeLeft.h"

#include "core/commands/time/Timer.h"

namespace gui {

void TimeLeft::Follow(const std::shared_ptr<Timer>& timer, Delegate<double> show) {
  Stop();
  if (!timer) return;
  _progress = timer->onProgressCallbackWithTimer.Add([show](float, Timer& told) { show(told.duration()); });
  show(timer->duration());
}

}  // namespace gui
