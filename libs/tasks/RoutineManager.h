#pragma once

#include <functional>
#include <list>
#include <memory>
#include <vector>

#include "libs/base/Clock.h"
#include "libs/base/Enums.h"
#include "libs/base/Errors.h"
#include "libs/base/Event.h"
#include "libs/base/Routine.h"

namespace tasks {

ENUM(RoutineState, int32_t, NotStarted = 0, InProgress, Paused, Stopped, Completed)

class RoutineWrongStateException : public InvalidOperationError {
 public:
  RoutineWrongStateException(RoutineState from, RoutineState to);
};

// A routine yields this object to wait for game time, which doesn't pass while the routine is paused. The
// wait includes the duration of the frame in which it begins, unless the routine has just waited for an
// object or another routine in that frame.
class RoutineSystemWaitForSeconds {
 public:
  explicit RoutineSystemWaitForSeconds(double seconds);
  bool ready() {
    if (std::exchange(_frame, TheClock().frame()) != TheClock().frame()) _left -= TheClock().deltaTime();
    return _left <= 0;
  }

 private:
  double _left;
  int64_t _frame;
};

// Runs one routine, and those that it waits for.
class RoutineProcessor {
 public:
  explicit RoutineProcessor(Routine routine) { _routines.push_back(std::move(routine)); }

  RoutineState State() const { return _state; }
  bool IsCompleted() const { return _state == RoutineState::Stopped || _state == RoutineState::Completed; }
  // Pause and Resume raise an error if the routine has ended.
  void Pause() { Change(RoutineState::Paused); }
  void Resume() { Change(RoutineState::InProgress); }
  void Stop() { SetState(RoutineState::Stopped); }
  // Runs the routine until it has to wait for a later frame.
  void Update();

  ErrorPtr Exception;  // set by the manager if an error has ended the routine
  Event<RoutineState> OnStateChange;
  Event<RoutineProcessor&> OnComplete;

 private:
  void Change(RoutineState state);
  void SetState(RoutineState state);

  RoutineState _state = RoutineState::NotStarted;
  // Only the last one runs: each waits for the one after it.
  std::vector<Routine> _routines;
};

// Runs a list of routines frame by frame. Each routine belongs to an object, and stops when the object is
// gone. A routine must not destroy its manager. This class is for libraries; the game itself starts its
// routines with an IHomeThreadHelper.
class RoutineManager : public Tracked {
 public:
  using Processor = std::shared_ptr<RoutineProcessor>;
  using ErrorHandler = std::function<void(const Tracked* target, const ErrorPtr&)>;

  // Steps all routines whenever `onUpdate` is raised, for example by a phase of the frame loop. The event
  // must outlive the manager.
  void SetTimeProvider(Event<>* onUpdate);

  // Adds the routine to the end of the list, or to its beginning if `forcePutFirst` is set. It first runs in
  // the next update that reaches it. An error ends the routine, and goes to `handlerError`, or else to
  // OnError. If that has no listeners either, the update raises the error.
  Processor StartRoutine(const Tracked* target, Routine routine, ErrorHandler handlerError = {},
                         bool forcePutFirst = false);
  Processor StartRoutineBefore(const Tracked* target, Routine routine, const Processor& before,
                               ErrorHandler handlerError = {});
  // These two run a routine without a manager, to its end at once. It must not wait for later frames.
  static Processor CreateProcessor(Routine routine) {
    return std::make_shared<RoutineProcessor>(std::move(routine));
  }
  static void StartProcessorImmediate(const Tracked* target, const Processor& processor,
                                      const ErrorHandler& handlerError = {});

  void StopAllRoutinesForTarget(const Tracked* target);
  void StopAllRoutines();
  // Stops all routines, and detaches the manager from its update event.
  void Dispose();

  Event<const Tracked*, const ErrorPtr&> OnError;  // gets the routine's owner, or null if the owner is gone

 private:
  struct Entry {
    Ref<const Tracked> target;
    Processor processor;
    ErrorHandler handlerError;
  };
  using Entries = std::list<Entry>;

  Processor Insert(Entries::iterator place, const Tracked* target, Routine routine,
                   ErrorHandler handlerError);
  void HandleFrameUpdate();
  void UpdateEntry(Entry& entry);

  Entries _routines;
  Event<>* _onUpdate = nullptr;
};

}  // namespace tasks
