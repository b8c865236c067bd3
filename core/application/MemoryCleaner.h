#pragma once

#include <limits>

#include "libs/base/Cancellation.h"
#include "libs/base/Ref.h"

namespace core {

class IApplicationStatusService;

// Unloads what nobody uses any more: from time to time, and when the device runs low on memory.
class MemoryCleaner : public Tracked {
 public:
  ~MemoryCleaner() { _cancellationToken.Cancel(); }

  // Call it once. Both times are in seconds: how long further low-memory warnings are ignored after one, and
  // the pause between two regular rounds.
  void Init(IApplicationStatusService& service, float lowMemoryTimout, float autoCleanTimout);

 private:
  void OnLowMemory();

  bool _initialized = false;
  double _lastCall = std::numeric_limits<double>::lowest();  // the last warning that was heeded, in real time
  float _lowMemoryTimout = 0;
  CancellationSource _cancellationToken;
};

}  // namespace core
