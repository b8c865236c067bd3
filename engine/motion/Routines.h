#pragma once

#include <memory>

#include "engine/scene/Component.h"
#include "libs/base/Clock.h"
#include "libs/base/Routine.h"

namespace engine {

// Waits for routines: seconds of game time, which the time scale bends, and of real time.
class GameSeconds {
 public:
  explicit GameSeconds(double seconds) : _end(TheClock().time() + seconds) {}
  bool keepWaiting() const { return TheClock().time() < _end; }

 private:
  double _end;
};
class RealSeconds {
 public:
  explicit RealSeconds(double seconds) : _end(TheClock().realTime() + seconds) {}
  bool keepWaiting() const { return TheClock().realTime() < _end; }

 private:
  double _end;
};

// Holds a routine that a component runs. Dropping it ends nothing.
class RunningRoutine {
 public:
  RunningRoutine() = default;  // none
  bool isRunning() const;
  // Stops the routine. Called from inside the routine, it still runs to its next yield.
  void Stop();

 private:
  friend class Routines;
  struct State;
  explicit RunningRoutine(std::shared_ptr<State> state) : _state(std::move(state)) {}
  std::shared_ptr<State> _state;
};

// Runs a routine for a component; it ends with it, and as soon as its object is switched off. The first step
// runs inside this call, each later one in a later frame or at the end of this one. A routine that it yields
// begins at once, and when that has ended this one goes on at once. An error ends it and is logged.
//
//   _hold = StartRoutine(this, HoldButton(direction));
RunningRoutine StartRoutine(const Ref<Component>& owner, Routine routine);

}  // namespace engine
