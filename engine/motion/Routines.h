#pragma once

#include <memory>

#include "engine/scene/Component.h"
#include "libs/base/Clock.h"
#include "libs/base/Routine.h"

namespace engine {

// What routines can wait for: seconds of game time, which depend on the time scale, and of real time.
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

// Refers to a routine that a component runs. The routine goes on when this object is destroyed.
class RunningRoutine {
 public:
  RunningRoutine() = default;  // refers to no routine
  bool isRunning() const;
  // Stops the routine. If the routine itself calls this, it still runs to its next yield.
  void Stop();

 private:
  friend class Routines;
  struct State;
  explicit RunningRoutine(std::shared_ptr<State> state) : _state(std::move(state)) {}
  std::shared_ptr<State> _state;
};

// Runs a routine for a component. The routine ends when the component is destroyed or its object is switched
// off. Its first step runs inside this call, each later one in a later frame or at the end of this one. If
// the routine yields another routine, the inner one begins at once, and the outer one goes on as soon as the
// inner one has ended. An error ends the routine and is logged.
//
//   _hold = StartRoutine(this, HoldButton(direction));
RunningRoutine StartRoutine(const Ref<Component>& owner, Routine routine);

}  // namespace engine
