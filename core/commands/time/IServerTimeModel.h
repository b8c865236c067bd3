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

  // How long a message takes to the server, in milliseconds: the last measurement, and the mean of the latest
  // five. -1 is none.
  virtual int32_t GetLastPing() const = 0;
  virtual int32_t GetAvgPing() const = 0;
  // Calls `then` once the server has received all that was sent until now; whatever it says afterwards takes
  // that into account. Never called if the connection ends first.
  virtual void WhenHeard(Delegate<> then) = 0;
};

}  // namespace commands
