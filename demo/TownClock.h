#pragma once

#include "libs/base/Clock.h"
#include "libs/base/PerRun.h"

namespace demo {

// The town's time never runs back. If it did, because this machine's clock was ahead for a while, all that
// the shop waits for would lie in a far future.
class TownClock {
 public:
  double now() {
    ahead();
    return _machine + _ahead;  // of a single look at this machine's clock, which may be set at any time
  }
  // Of this machine's clock, in seconds.
  double ahead() {
    const double machine = base::TheClock().utcNow();
    if (machine < _machine) _ahead += _machine - machine;
    _machine = machine;
    return _ahead;
  }
  // From where the two were. Once this machine's clock has caught up, the town goes by it again.
  void GoOn(double machine, double ahead) {
    _machine = machine;
    _ahead = machine + ahead <= base::TheClock().utcNow() ? 0 : ahead;
  }

 private:
  double _machine = 0, _ahead = 0;
};
inline TownClock& TheTownClock() { return base::PerRun<TownClock>(); }

}  // namespace demo
