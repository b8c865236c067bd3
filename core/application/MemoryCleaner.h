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

  // Both times in seconds: how long a second warning is ignored after the first, and between two regular
  // rounds. Once.
  void Init(IApplicationStatusService& service, float lowMemoryTimout, float autoCleanTimout);

 private:
  void OnLowMemory();

  bool _initialized = false;
  double _lastCall = std::numeric_limits<double>::lowest();  // for a warning, in real time
  float _lowMemoryTimout = 0;
  CancellationSource _cancellationToken;
};

}  // namespace core
