#pragma once

#include <functional>
#include <memory>

#include "core/loop/ICoroutineState.h"
#include "core/loop/ISessionTickProvider.h"
#include "libs/base/Routine.h"

namespace engine {
class Component;
}

namespace core {

// The game's main loop. In each frame it raises its tick events, runs functions that were posted, and lets
// each routine make one step. An error in one of them doesn't affect the others.
class IHomeThreadHelper : public ISessionTickProvider {
 public:
  virtual ~IHomeThreadHelper() = default;

  // Runs `method` on the main thread when the loop next runs. May be called from any thread.
  virtual void Execute(std::function<void()> method) = 0;

  // Starts a routine, which makes its first step when the loop next runs. `onFinish` is called when the
  // routine has ended, failed or been cancelled. The routine goes on even if the returned state is dropped.
  //
  //   _state = homeThread.ExecuteCoroutine(ShowReward(id));
  //   co_yield homeThread.ExecuteCoroutine(FadeIn());
  virtual std::shared_ptr<ICoroutineState> ExecuteCoroutine(Routine enumerator,
                                                            std::function<void()> onFinish = {}) = 0;
  // Lets the engine run the routine instead of this loop. The routine ends when the component that drives
  // this loop is destroyed.
  virtual void ExecuteUnhadledCoroutine(Routine enumerator) = 0;

  // OnSessionTick is raised only between these two calls.
  virtual void StartSession() = 0;
  virtual void EndSession() = 0;

  // Drops all routines and all posted functions without calling anything.
  virtual void Clean() = 0;

  // Called by the component that drives this loop.
  virtual void SetUnhadledCoroutineDummy(Ref<engine::Component> behaviour) = 0;
  virtual void TickTack() = 0;
};

}  // namespace core
