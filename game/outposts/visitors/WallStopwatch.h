#pragma once

#include <algorithm>
#include <utility>

#include "libs/base/Clock.h"
#include "libs/base/Namespaces.h"

namespace outposts {

// Measures seconds by the device's clock. When the clock is set back, the elapsed time doesn't shrink.
class WallStopwatch {
 public:
  double Elapsed() {
    const double now = TheClock().utcNow();
    return _seconds += std::max(now - std::exchange(_lastLook, now), 0.0);
  }

 private:
  double _lastLook = TheClock().utcNow(), _seconds = 0;
};

}  // namespace outposts
