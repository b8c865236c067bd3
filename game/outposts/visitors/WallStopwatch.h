#pragma once

#include <algorithm>
#include <utility>

#include "libs/base/Clock.h"
#include "libs/base/Namespaces.h"

namespace outposts {

// Seconds by the device's clock. When that is set back, nobody has to wait longer.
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
