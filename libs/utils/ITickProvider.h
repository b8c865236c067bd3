#pragma once

#include "libs/base/Event.h"
#include "libs/base/Ref.h"

namespace utils {

// Raises an event once in each round of the main loop. Time-outs, pings and the delivery of received data
// depend on it.
class ITickProvider : public Tracked {
 public:
  Event<> OnTick;  // once a frame, on the main thread

 protected:
  ~ITickProvider() = default;
};

// Ticks whenever its owner calls Update, for programs without the game's main loop.
class SimpleTickProvider final : public ITickProvider {
 public:
  void Update() { OnTick.Raise(); }
};

}  // namespace utils
