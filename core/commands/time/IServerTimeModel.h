#pragma once

#include <cstdint>

#include "libs/base/Delegate.h"

namespace commands {

// The game server's clock, and the time that messages take to the server.
class IServerTimeModel {
 public:
  virtual ~IServerTimeModel() = default;
  // Unix time in seconds, the same throughout a frame. Before the server has sent its time, it is the
  // device's clock.
  virtual double GetTime() = 0;
  // Whether the server has sent its time since the last connect.
  virtual bool IsInit() const = 0;

  // How many milliseconds a message takes to the server: the last measurement, and the average of the last
  // five. -1 if there is none, but the average begins at 0.
  virtual int32_t GetLastPing() const = 0;
  virtual int32_t GetAvgPing() const = 0;
  // Calls `then` after the server has received everything that was sent before this call. The server's later
  // messages take all of that into account. If the connection ends first, `then` is never called.
  virtual void WhenHeard(Delegate<> then) = 0;
};

}  // namespace commands
