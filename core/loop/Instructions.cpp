/*
 * Implements the timed waits by comparing the clock with an end time that the constructor fixes,
 * so the time runs from construction and not from the `co_yield`. AsyncTask sets a signal from its
 * own thread instead.
 */
#include "core/loop/Instructions.h"

#include <limits>

#include "libs/base/CatchAndLog.h"
#include "libs/base/Clock.h"

namespace core {

WaitSeconds::WaitSeconds(double seconds) : _end(TheClock().realTime() + seconds) {}
bool WaitSeconds::ready() const { return TheClock().realTime() > _end; }

WaitGameSeconds::WaitGameSeconds(double seconds) : _end(TheClock().time() + seconds) {}
bool WaitGameSeconds::ready() const { return TheClock().time() > _end; }

// At a real time of 20.0, a timeout of 1500 gives a limit of 21.5. Zero or less gives infinity,
// which the clock never passes.
WaitForCondition::WaitForCondition(std::function<bool()> condition, int32_t timeoutMs)
    : _condition(std::move(condition)),
      _timeout(timeoutMs > 0 ? TheClock().realTime() + timeoutMs / 1000.0
                             : std::numeric_limits<double>::infinity()) {}

bool WaitForCondition::ready() {
  // After the limit the condition isn't asked again, even if it has become true meanwhile.
  if (TheClock().realTime() <= _timeout) return _condition();
  // Empties the callback before calling it, so later calls of `ready` don't repeat it.
  if (auto told = std::exchange(onReadyTimeout, nullptr)) told();
  return true;
}

AsyncTask::AsyncTask(std::function<void()> action, bool autorun) : _action(std::move(action)) {
  if (autorun) run();
}

void AsyncTask::run() {
  // `_thread` is the last member, so it is destroyed, and thereby joined, before `_action` and
  // `_done`, which the thread uses.
  _thread = std::jthread([this] {
    CatchAndLog("an asynchronous task", _action);
    _done.signal();
  });
}

}  // namespace core
