#pragma once

#include "libs/base/Clock.h"
#include "libs/base/ResettableSingleton.h"

namespace demo {

// The town's clock, which never runs back. If it did, because this machine's clock was ahead for a while,
// everything that the shop waits for would lie far in the future.
class FakeServerClock {
 public:
  double now() {
    ahead();
    return _machine + _ahead;  // both from one look at this machine's clock, which may be set at any time
  }
  // How far the town's clock is ahead of this machine's, in seconds.
  double ahead() {
    const double machine = base::TheClock().utcNow();
    if (machine < _machine) _ahead += _machine - machine;
    _machine = machine;
    return _ahead;
  }
  // Goes on from the state of both clocks when the shop was saved. Once this machine's clock has caught up,
  // the town goes by it again.
  void GoOn(double machine, double ahead) {
    _machine = machine;
    _ahead = machine + ahead <= base::TheClock().utcNow() ? 0 : ahead;
  }

 private:
  double _machine = 0, _ahead = 0;
};
inline FakeServerClock& TheFakeServerClock() { return base::ResettableSingleton<FakeServerClock>(); }

}  // namespace demo
