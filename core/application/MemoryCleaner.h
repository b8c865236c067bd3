#pragma once

#include <limits>

#include "libs/base/Cancellation.h"
#include "libs/base/Ref.h"

namespace core {

class IApplicationStatusService;

// Unloads assets that are no longer used: at regular intervals, and when the device runs low on memory.
class MemoryCleaner : public Tracked {
 public:
  ~MemoryCleaner() { _cancellationToken.Cancel(); }

  // Call it once. `lowMemoryTimout`: for how many seconds after a low-memory warning further ones are
  // ignored. `autoCleanTimout`: the seconds between two regular rounds.
  void Init(IApplicationStatusService& service, float lowMemoryTimout, float autoCleanTimout);

 private:
  void OnLowMemory();

  bool _initialized = false;
  double _lastCall = std::numeric_limits<double>::lowest();  // real time of the last handled warning
  float _lowMemoryTimout = 0;
  CancellationSource _cancellationToken;
};

}  // namespace core
