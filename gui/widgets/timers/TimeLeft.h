#pragma once

#include <memory>

#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace commands {
class Timer;
}

namespace gui {

// Lets a view count a timer down. It is a member of the view, and follows one timer at a time.
//
//   _timeLeft.Follow(_pass->dayTimer(), {this, &DayCard::SetTimerText});
class TimeLeft {
 public:
  // `show` gets the seconds that are left, now and whenever they change. Without a timer it only stops.
  void Follow(const std::shared_ptr<Timer>& timer, Delegate<double> show);
  void Stop() { _progress = {}; }

 private:
  Subscription _progress;
};

}  // namespace gui
