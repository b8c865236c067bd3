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

// What a routine yields to wait for game time. The time doesn't pass while the routine is paused. The frame
// in which the wait begins counts as part of it, unless another wait or routine has ended in that frame.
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

// Runs one routine, and those that it yields.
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
  std::vector<Routine> _routines;  // only the last one runs: each waits for the one after it
};

// Runs routines frame by frame, in the order of its list. Each routine belongs to an object, and stops when
// the object is gone. This is for libraries; the game's own routines run on its home thread. A routine must
// not destroy its manager.
class RoutineManager : public Tracked {
 public:
  using Processor = std::shared_ptr<RoutineProcessor>;
  using ErrorHandler = std::function<void(const Tracked* target, const ErrorPtr&)>;

  // Steps all routines whenever `onUpdate` is raised, for example by a phase of the frame loop. The event
  // must outlive the manager.
  void SetTimeProvider(Event<>* onUpdate);

  // Adds the routine to the end of the list, or to its beginning if `forcePutFirst` is set. The first step
  // runs in the next update that reaches the routine. An error ends the routine, and goes to `handlerError`,
  // or else to OnError. If there is neither, the update raises it.
  Processor StartRoutine(const Tracked* target, Routine routine, ErrorHandler handlerError = {},
                         bool forcePutFirst = false);
  Processor StartRoutineBefore(const Tracked* target, Routine routine, const Processor& before,
                               ErrorHandler handlerError = {});
  // Use these two for routines that never wait for a frame. CreateProcessor makes a processor that no manager
  // runs. StartProcessorImmediate runs it to its end at once.
  static Processor CreateProcessor(Routine routine) {
    return std::make_shared<RoutineProcessor>(std::move(routine));
  }
  static void StartProcessorImmediate(const Tracked* target, const Processor& processor,
                                      const ErrorHandler& handlerError = {});

  void StopAllRoutinesForTarget(const Tracked* target);
  void StopAllRoutines();
  // Stops all routines, and runs no more of them.
  void Dispose();

  Event<const Tracked*, const ErrorPtr&> OnError;  // with the routine's owner, or null if that is gone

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
