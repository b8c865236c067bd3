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

// The heartbeat of the game. In each frame it raises its ticks, runs the work that other threads have posted,
// and takes every running routine one step further, each of them guarded on its own.
class IHomeThreadHelper : public ISessionTickProvider {
 public:
  virtual ~IHomeThreadHelper() = default;

  // Runs `method` on the main thread in the next frame. May be called from any thread.
  virtual void Execute(std::function<void()> method) = 0;

  // Starts a routine; its first step comes with the next round of routines. `onFinish` is called when it has
  // ended, whether by itself, by an error or cancelled. The state may be dropped, the routine runs on.
  //
  //   _state = homeThread.ExecuteCoroutine(ShowReward(id));
  //   co_yield homeThread.ExecuteCoroutine(FadeIn());
  virtual std::shared_ptr<ICoroutineState> ExecuteCoroutine(Routine enumerator,
                                                            std::function<void()> onFinish = {}) = 0;
  // Has the engine run the routine, which ends together with the component that drives this loop.
  virtual void ExecuteUnhadledCoroutine(Routine enumerator) = 0;

  // OnSessionTick is raised between these two.
  virtual void StartSession() = 0;
  virtual void EndSession() = 0;

  // Drops all routines and all posted work without calling anything.
  virtual void Clean() = 0;

  // For the component that drives this loop.
  virtual void SetUnhadledCoroutineDummy(Ref<engine::Component> behaviour) = 0;
  virtual void TickTack() = 0;
};

}  // namespace core
