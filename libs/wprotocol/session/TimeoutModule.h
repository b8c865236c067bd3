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

// A timer that raises an event when its time is over. The clock is checked once a frame.
class TimeoutModule : public Tracked {
 public:
  explicit TimeoutModule(utils::ITickProvider& tickProvider) : _tickProvider(tickProvider) {}

  // Start raises an error if the timer is running. Reset stops the timer, and makes TimeoutReached false
  // again.
  void Start();
  void Stop();
  void Reset();
  // Lets the timer begin again from zero. Raises an error if the timer isn't running.
  void UpdateTime();

  bool Active() const { return _active; }
  // Checks the clock first, so it may raise OnTimeout.
  bool TimeoutReached();

  uint32_t Timeout = 0;  // milliseconds; a change doesn't restart the timer
  Event<> OnTimeout;

 private:
  void Check();

  utils::ITickProvider& _tickProvider;
  double _startTime = 0;
  bool _active = false;
  bool _timeoutReached = false;
};

// Raises an event if no package has arrived for too long.
class ConnectionTimeoutModule final : public TimeoutModule {
 public:
  ConnectionTimeoutModule(PackageDataConnection& receiver, utils::ITickProvider& tickProvider);

 private:
  void HandlePackage(const WPackage& package);
};

}  // namespace wprotocol
