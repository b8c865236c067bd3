#pragma once

#include <cstdint>

#include "libs/base/Delegate.h"

namespace commands {

// Knows the game server's time, and measures how long messages to the server take.
class IServerTimeModel {
 public:
  virtual ~IServerTimeModel() = default;
  // Unix time in seconds, the same throughout a frame. Before the server has sent its time, it is the
  // device's clock.
  virtual double GetTime() = 0;
  // Whether the server has sent its time since the last connect.
  virtual bool IsInit() const = 0;

  // How many milliseconds the last ping took to reach the server; -1: unknown.
  virtual int32_t GetLastPing() const = 0;
  // The average of the last five pings, in milliseconds. 0 before the first connect; -1 after each connect or
  // pause until a ping is answered.
  virtual int32_t GetAvgPing() const = 0;
  // Sends a ping, and calls `then` when the answer arrives. By then the server has handled everything that
  // was sent before this call. If the connection ends first, `then` is never called.
  virtual void WhenHeard(Delegate<> then) = 0;
};

}  // namespace commands
