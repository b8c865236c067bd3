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

// Raises an event once when something takes too long. It checks the clock in each frame.
class TimeoutModule : public Tracked {
 public:
  explicit TimeoutModule(utils::ITickProvider& tickProvider) : _tickProvider(tickProvider) {}

  // Starting a running one is an error. Reset stops it and forgets that the time was up.
  void Start();
  void Stop();
  void Reset();
  // Begins the time anew, if it is running.
  void UpdateTime();

  bool Active() const { return _active; }
  // Checks the clock first, so it may raise OnTimeout.
  bool TimeoutReached();

  uint32_t Timeout = 0;  // milliseconds; a change counts from the same start
  Event<> OnTimeout;

 private:
  void Check();

  utils::ITickProvider& _tickProvider;
  double _startTime = 0;
  bool _active = false;
  bool _timeoutReached = false;
};

// Raises an event when the other side has been silent for too long.
class ConnectionTimeoutModule final : public TimeoutModule {
 public:
  ConnectionTimeoutModule(PackageDataConnection& receiver, utils::ITickProvider& tickProvider);

 private:
  void HandlePackage(const WPackage& package);
};

}  // namespace wprotocol
