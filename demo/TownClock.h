#pragma once

#include "libs/base/Clock.h"
#include "libs/base/PerRun.h"

namespace demo {

// The town's time never runs back. If it did, because this machine's clock was ahead while the shop was
// saved, all that the shop waits for would lie in a far future.
struct TownClock {
  double ahead = 0;  // of this machine's clock, in seconds
  double now() const { return base::TheClock().utcNow() + ahead; }
};
inline TownClock& TheTownClock() { return base::PerRun<TownClock>(); }

}  // namespace demo
