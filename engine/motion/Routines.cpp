/*
 * Runs coroutines for components, frame by frame. Start adds a routine to `_running` and runs it
 * to its first wait; after that, StepDue and EndFrame resume the routines that are due. A routine
 * that waits for another keeps it above itself on the stack `bodies`, and only the top one is
 * stepped. Ended routines leave `_running` in StepDue.
 */
#include "engine/motion/Routines.h"

#include <vector>

#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Console.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {

struct RunningRoutine::State {
  Ref<Component> owner;
  uint32_t timesSwitchedOff;
  std::vector<Routine> bodies;  // the routine, then the inner routine that it waits for, and so on
  int64_t steppedIn = 0;        // the last frame in which the routine has run
  bool stepping = false, stopped = false;

  bool isOver() const {
    // Compares a count instead of the current state, so a routine also ends if its object was
    // switched off and on again between two frames.
    return stopped || bodies.empty() || !owner || owner->object().timesSwitchedOff() != timesSwitchedOff;
  }

  void Step() {
    steppedIn = TheClock().frame();
    stepping = true;
    if (!CatchAndLog("routine", [this] { StepBodies(); })) stopped = true;
    stepping = false;
    if (stopped) bodies.clear();
  }

  void StepBodies() {
    // An inner routine begins in the same pass, and when it ends, the outer one continues without
    // waiting for another frame.
    while (!bodies.empty() && !stopped) {
      if (!bodies.back().Step()) {
        bodies.pop_back();
      } else if (bodies.back().wait().kind == RoutineWait::Kind::routine) {
        bodies.push_back(bodies.back().TakeChild());
      } else {
        return;
      }
    }
  }
};

// All routines that components run.
class Routines : public Tracked {
 public:
  Routines() {
    TheFrameLoop().at(FramePhase::routines).Add(this, &Routines::StepDue);
    TheFrameLoop().at(FramePhase::endOfFrame).Add(this, &Routines::EndFrame);
  }

  RunningRoutine Start(const Ref<Component>& owner, Routine routine) {
    const SceneObject& object = owner->object();
    if (!object.isActiveInHierarchy()) {
      TheConsole().Write(ConsoleKind::error,
                         "A routine doesn't run: \"" + object.path() + "\" is switched off");
      return {};
    }
    auto state = std::make_shared<RunningRoutine::State>(owner, object.timesSwitchedOff());
    state->bodies.push_back(std::move(routine));
    _running.push_back(state);
    state->Step();
    return RunningRoutine(std::move(state));
  }

 private:
  using State = RunningRoutine::State;

  void StepDue() {
    int64_t frame = TheClock().frame();
    Walk([frame](State& routine, const RoutineWait& wait) {
      // Without the frame check, a routine that was started earlier in this frame could run twice
      // in it.
      if (wait.kind == RoutineWait::Kind::endOfFrame || routine.steppedIn == frame) return false;
      bool over = false;
      if (!CatchAndLog("routine", [&] { over = wait.over(); })) routine.stopped = true;
      return over;
    });
    // Destroyed after the loop, because their destructors may start other routines.
    std::vector<std::shared_ptr<State>> ended;
    std::erase_if(_running, [&](const std::shared_ptr<State>& routine) {
      if (!routine->isOver()) return false;
      ended.push_back(routine);
      return true;
    });
    for (const std::shared_ptr<State>& routine : ended) routine->bodies.clear();
  }

  void EndFrame() {
    Walk([](State&, const RoutineWait& wait) { return wait.kind == RoutineWait::Kind::endOfFrame; });
  }

  // Runs all due routines up to their next yield. Skips those that start meanwhile: they have just run.
  template <class IsDue>
  void Walk(const IsDue& isDue) {
    for (size_t i = 0, count = _running.size(); i < count; ++i) {
      State& routine = *_running[i];
      // isOver comes first because it also rules out an empty `bodies`, on which back() is
      // undefined. `routine` stays valid even if a new routine makes `_running` grow, since the
      // vector holds only pointers.
      if (!routine.isOver() && isDue(routine, routine.bodies.back().wait())) routine.Step();
    }
  }

  std::vector<std::shared_ptr<State>> _running;
};

RunningRoutine StartRoutine(const Ref<Component>& owner, Routine routine) {
  return ResettableSingleton<Routines>().Start(owner, std::move(routine));
}

bool RunningRoutine::isRunning() const { return _state && !_state->isOver(); }

void RunningRoutine::Stop() {
  if (!_state) return;
  _state->stopped = true;
  // A running body must not be destroyed from inside itself, so in that case Step clears the list
  // once the body has returned.
  if (!_state->stepping) _state->bodies.clear();
}

}  // namespace engine
