#pragma once

#include "libs/base/Event.h"
#include "libs/base/Ref.h"

namespace utils {

// The beat of the main loop. Time-outs, pings and the delivery of received data hang on it.
class ITickProvider : public Tracked {
 public:
  Event<> OnTick;  // once a frame, on the main thread

 protected:
  ~ITickProvider() = default;
};

// A beat that its owner gives, for programs without the game's main loop.
class SimpleTickProvider final : public ITickProvider {
 public:
  void Update() { OnTick.Raise(); }
};

}  // namespace utils
