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

  // How many milliseconds a message took to the server at the last measurement; -1 if there is none.
  virtual int32_t GetLastPing() const = 0;
  // The average of the last five measurements; -1 if there are none. It is 0 before the first connect.
  virtual int32_t GetAvgPing() const = 0;
  // Calls `then` after the server has received everything that was sent before this call. The server's later
  // messages take all of that into account. If the connection ends first, `then` is never called.
  virtual void WhenHeard(Delegate<> then) = 0;
};

}  // namespace commands
