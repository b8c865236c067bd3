#pragma once

#include <memory>

#include "engine/scene/Component.h"
#include "libs/base/Clock.h"
#include "libs/base/Routine.h"

namespace engine {

// A routine that yields GameSeconds(2) or RealSeconds(2) waits for two seconds. Game time depends on
// Clock::SetTimeScale.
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

// A handle to a routine that a component runs. If the handle is destroyed, the routine continues.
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
// off. An error also ends the routine, and is logged.
//
// StartRoutine runs the routine up to its first yield. The routine continues in a later frame, or at the end
// of this one if it yields EndOfFrame. If it yields another routine, that one begins at once, and the first
// one continues after its end.
//
//   _hold = StartRoutine(this, HoldButton(direction));
RunningRoutine StartRoutine(const Ref<Component>& owner, Routine routine);

}  // namespace engine
