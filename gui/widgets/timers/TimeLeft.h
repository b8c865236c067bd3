#pragma once

#include <memory>

#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace commands {
class Timer;
}

namespace gui {

// Shows the remaining time of a timer in a view. It is a member of the view, and follows one timer at a time.
//
//   _timeLeft.Follow(_pass->dayTimer(), {this, &DayCard::SetTimerText});
class TimeLeft {
 public:
  // Calls `show` with the remaining seconds of `timer`, at once and after each change. Stops following the
  // previous timer, also if `timer` is null.
  void Follow(const std::shared_ptr<Timer>& timer, Delegate<double> show);
  void Stop() { _progress = {}; }

 private:
  Subscription _progress;
};

}  // namespace gui
