#pragma once

#include "libs/base/Clock.h"
#include "libs/base/ResettableSingleton.h"

namespace demo {

// The servers' clock, which never runs back. If this computer's clock is set back, timers in the player's
// shop still end after the right time.
class FakeServerClock {
 public:
  double now() {
    ahead();
    return _machine + _ahead;  // _machine is the time that ahead() has just read
  }
  // How many seconds the servers' clock is ahead of this computer's.
  double ahead() {
    const double machine = base::TheClock().utcNow();
    if (machine < _machine) _ahead += _machine - machine;
    _machine = machine;
    return _ahead;
  }
  // Continues from the time at which the shop was saved: `machine` by this computer's clock, and `ahead`
  // seconds more by the servers'. Once the computer's clock has caught up, both are the same again.
  void GoOn(double machine, double ahead) {
    _machine = machine;
    _ahead = machine + ahead <= base::TheClock().utcNow() ? 0 : ahead;
  }

 private:
  double _machine = 0, _ahead = 0;
};
inline FakeServerClock& TheFakeServerClock() { return base::ResettableSingleton<FakeServerClock>(); }

}  // namespace demo
