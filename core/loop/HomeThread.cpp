/*
 * Runs each frame's work in a fixed order: tick events, posted callbacks, then one step of each
 * routine. New routines wait in a separate locked list and join the running ones just before the
 * steps, so the list being stepped through doesn't change under the loop. A routine that waits for
 * a child polls the child's state in each frame.
 */
#include "core/loop/HomeThread.h"

#include <utility>

#include "engine/motion/Routines.h"
#include "libs/base/CatchAndLog.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/ILog.h"

namespace core {
namespace {

// Calls a function of other code. If it fails, this is logged, and the loop goes on.
void Call(const std::function<void()>& callback) {
  try {
    callback();
  } catch (...) {
    CustomLog::log().LogErrorFormat("[HomeThread]", "Exception: {0}", ErrorPtr::Current()->Describe());
  }
}

}  // namespace

// A routine with its state. Finishing, failing and canceling all end in `_onFinish` and `ready`;
// only Drop skips both, so a handle dropped by Clean never becomes ready.
class HomeThread::Coroutine final : public ICoroutineState {
 public:
  Coroutine(Routine enumerator, std::function<void()> onFinish)
      : _enumerator(std::move(enumerator)), _onFinish(std::move(onFinish)) {}

  bool ready() const override { return _ready; }
  bool canceled() const override { return _shouldTerminate; }
  void Cancel() override { _shouldTerminate = true; }
  const ErrorPtr& error() const override { return _error; }

  bool shouldRemove() const { return _shouldRemove; }

  // Called in each frame: the routine goes on waiting, makes a step, or ends.
  void Run(HomeThread& homeThread) {
    if (_shouldRemove) return;
    bool goesOn = !_shouldTerminate && GoesOn(homeThread);
    // After Clean, `_onFinish` must not be called.
    if (goesOn || _shouldRemove) return;
    // The routine is destroyed before the callback runs, and `_ready` is set after it, so whoever
    // polls `ready` finds the callback's work done.
    Drop();
    if (_onFinish) Call(std::exchange(_onFinish, nullptr));
    _ready = true;
  }
  // Ends the routine without calling `_onFinish`.
  void Drop() {
    _shouldRemove = true;
    _enumerator = {};
  }

 private:
  bool GoesOn(HomeThread& homeThread) {
    bool goesOn = false;
    CatchAndLog("a routine", [&] {
      try {
        goesOn = Step(homeThread);
      } catch (...) {
        // Kept for `error` and thrown on so that CatchAndLog logs it. `goesOn` stays false, which
        // ends the routine.
        _error = ErrorPtr::Current();
        throw;
      }
    });
    return goesOn;
  }
  bool Step(HomeThread& homeThread) {
    // A child that failed is ready too, so the parent goes on and doesn't get the error.
    if (_dependencyCoroutine ? !_dependencyCoroutine->ready() : !_enumerator.wait().over()) return true;
    _dependencyCoroutine = nullptr;
    if (!_enumerator.Step()) return false;
    // The child becomes a routine of its own; canceling the parent doesn't cancel it. If it ends
    // in its first step, the parent starts it in frame 1, it runs in frame 2, and the parent goes
    // on in frame 3.
    if (_enumerator.wait().kind == RoutineWait::Kind::routine)
      _dependencyCoroutine = homeThread.ExecuteCoroutine(_enumerator.TakeChild(), {});
    return true;
  }

  Routine _enumerator;
  std::shared_ptr<ICoroutineState> _dependencyCoroutine;  // the routine for which this one waits
  std::function<void()> _onFinish;
  ErrorPtr _error;
  bool _shouldTerminate = false, _shouldRemove = false, _ready = false;
};

void HomeThread::Execute(std::function<void()> method) {
  _callbacks.Post([method = std::move(method)] { Call(method); });
}

std::shared_ptr<ICoroutineState> HomeThread::ExecuteCoroutine(Routine enumerator,
                                                              std::function<void()> onFinish) {
  auto coroutine = std::make_shared<Coroutine>(std::move(enumerator), std::move(onFinish));
  std::lock_guard guard(_startedLock);
  _started.push_back(coroutine);
  return coroutine;
}

// The engine runs this routine on the component, so TickTack and Clean don't affect it.
void HomeThread::ExecuteUnhadledCoroutine(Routine enumerator) {
  engine::StartRoutine(_unhandledCoroutineDummy, std::move(enumerator));
}

void HomeThread::SetUnhadledCoroutineDummy(Ref<engine::Component> behaviour) {
  _unhandledCoroutineDummy = std::move(behaviour);
}

void HomeThread::Clean() {
  _callbacks.Clear();
  // Declared outside the block, so the routines are destroyed after the lock is released. Their
  // destructors may run code that starts a routine, which needs the lock.
  Coroutines started;
  {
    std::lock_guard guard(_startedLock);
    started.swap(_started);
  }
  // Only marked here, because Clean may be called while StepCoroutines goes through the list.
  // StepCoroutines erases them later.
  for (const auto& coroutine : _coroutines) coroutine->Drop();
}

void HomeThread::TickTack() {
  OnTick.Raise();
  if (_inSession) OnSessionTick.Raise();
  _callbacks.Run("posted work");
  // Comes last, so a routine started by a tick or by posted work makes its first step in the same
  // frame.
  StepCoroutines();
}

void HomeThread::StepCoroutines() {
  {
    std::lock_guard guard(_startedLock);
    _coroutines.insert(_coroutines.end(), _started.begin(), _started.end());
    _started.clear();
  }
  for (const auto& coroutine : _coroutines) coroutine->Run(*this);
  std::erase_if(_coroutines, [](const auto& coroutine) { return coroutine->shouldRemove(); });
}

}  // namespace core
