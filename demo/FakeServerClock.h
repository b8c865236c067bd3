#pragma once

#include "libs/base/Clock.h"
#include "libs/base/ResettableSingleton.h"

namespace demo {

// The servers' clock, which never runs back. If this computer's clock was ahead for a while and is corrected,
// the timers in the player's shop would otherwise end far in the future.
class FakeServerClock {
 public:
  double now() {
    ahead();
    return _machine + _ahead;  // reads the computer's clock only once: it may be set at any time
  }
  // How many seconds the servers' clock is ahead of this computer's.
  double ahead() {
    const double machine = base::TheClock().utcNow();
    if (machine < _machine) _ahead += _machine - machine;
    _machine = machine;
    return _ahead;
  }
  // Continues from the state of both clocks when the shop was saved. Once this computer's clock has caught
  // up, both are the same again.
  void GoOn(double machine, double ahead) {
    _machine = machine;
    _ahead = machine + ahead <= base::TheClock().utcNow() ? 0 : ahead;
  }

 private:
  double _machine = 0, _ahead = 0;
};
inline FakeServerClock& TheFakeServerClock() { return base::ResettableSingleton<FakeServerClock>(); }

}  // namespace demo
