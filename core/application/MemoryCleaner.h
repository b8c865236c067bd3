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

  // Call this function only once. Unused assets are unloaded every `autoCleanTimout` seconds. After a
  // low-memory warning, further warnings are ignored for `lowMemoryTimout` seconds.
  void Init(IApplicationStatusService& service, float lowMemoryTimout, float autoCleanTimout);

 private:
  void OnLowMemory();

  bool _initialized = false;
  // When OnLowMemory last unloaded unused assets.
  double _lastCall = std::numeric_limits<double>::lowest();
  float _lowMemoryTimout = 0;
  CancellationSource _cancellationToken;
};

}  // namespace core
