/*
 * Raises one engine event, onUnloadUnused, from two sources: an endless timer routine started by
 * Init, and the low-memory event. The time limit applies to the warnings alone, so the timer
 * neither obeys nor restarts it.
 */
#include "core/application/MemoryCleaner.h"

#include "core/application/IApplicationStatusService.h"
#include "engine/assets/Assets.h"
#include "libs/base/Clock.h"
#include "libs/logging/CustomLog.h"
#include "libs/tasks/BrambleTasksUtilities.h"

namespace core {
namespace {

void UnloadUnusedAssets() { engine::TheAssets().onUnloadUnused.Raise(); }

// The routine holds a token and not the MemoryCleaner, so it doesn't touch that object after its
// destruction.
IBrambleTask<> CleanRegularly(TimeSpan pause, CancellationToken token) {
  while (!token.isCancelled()) {
    co_await BrambleTasksUtilities::Delay(pause, token);
    UnloadUnusedAssets();
  }
}

}  // namespace

void MemoryCleaner::Init(IApplicationStatusService& service, float lowMemoryTimout, float autoCleanTimout) {
  if (_initialized) return CustomLog::LogWarning("Memory cleaner already initialized");
  _initialized = true;
  _lowMemoryTimout = lowMemoryTimout;
  service.onLowMemory.Add(this, &MemoryCleaner::OnLowMemory);
  CleanRegularly(TimeSpan(autoCleanTimout), _cancellationToken.token());
}

void MemoryCleaner::OnLowMemory() {
  double now = TheClock().realTime();
  // Ignored warnings don't extend the limit: with 10 seconds, warnings at 100, 105 and 110 unload
  // at 100 and 110. The initial _lastCall is so low that the first warning always passes.
  if (now - _lastCall < _lowMemoryTimout) return;
  _lastCall = now;
  UnloadUnusedAssets();
}

}  // namespace core
