#pragma once

#include <cstdint>

#include "libs/base/Delegate.h"

namespace commands {

// The game server's clock, and how far away the server is.
class IServerTimeModel {
 public:
  virtual ~IServerTimeModel() = default;
  // Unix seconds. The same all through a frame; the device's own clock until the server has told its time.
  virtual double GetTime() = 0;
  // Whether the server has told its time since the last connect.
  virtual bool IsInit() const = 0;

  // One way to the server, in milliseconds: the last measured one and the mean of the latest five. -1 is
  // none.
  virtual int32_t GetLastPing() const = 0;
  virtual int32_t GetAvgPing() const = 0;
  // Calls it once the server has heard all that was sent until now: what comes later was told knowing it. Not
  // when the connection ends before.
  virtual void WhenHeard(Delegate<> then) = 0;
};

}  // namespace commands
