#pragma once

#include <cstdint>

#include "libs/base/Event.h"
#include "libs/base/Ref.h"

namespace utils {
class ITickProvider;
}

namespace wprotocol {

class PackageDataConnection;
struct WPackage;

// Raises an event once if something takes too long. It checks the time in each frame.
class TimeoutModule : public Tracked {
 public:
  explicit TimeoutModule(utils::ITickProvider& tickProvider) : _tickProvider(tickProvider) {}

  // Start raises an error if the timer is running. Reset stops the timer, and makes TimeoutReached false
  // again.
  void Start();
  void Stop();
  void Reset();
  // Starts the time again from zero. Raises an error if the timer isn't running.
  void UpdateTime();

  bool Active() const { return _active; }
  // Checks the clock first, so it may raise OnTimeout.
  bool TimeoutReached();

  uint32_t Timeout = 0;  // milliseconds; a change doesn't restart the time
  Event<> OnTimeout;

 private:
  void Check();

  utils::ITickProvider& _tickProvider;
  double _startTime = 0;
  bool _active = false;
  bool _timeoutReached = false;
};

// Raises an event if the other side has been silent for too long.
class ConnectionTimeoutModule final : public TimeoutModule {
 public:
  ConnectionTimeoutModule(PackageDataConnection& receiver, utils::ITickProvider& tickProvider);

 private:
  void HandlePackage(const WPackage& package);
};

}  // namespace wprotocol
