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
// each routine make one step. An error in one of these doesn't stop the others.
class IHomeThreadHelper : public ISessionTickProvider {
 public:
  virtual ~IHomeThreadHelper() = default;

  // Calls `method` on the main thread, in this frame or the next. Can be used from any thread.
  virtual void Execute(std::function<void()> method) = 0;

  // Starts a routine, which makes its first step in this frame or the next. `onFinish` is called when the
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

  // Drops all routines and all posted functions. No `onFinish` is called.
  virtual void Clean() = 0;

  // Called by HomeThreadHelper, the component that drives this loop.
  virtual void SetUnhadledCoroutineDummy(Ref<engine::Component> behaviour) = 0;
  virtual void TickTack() = 0;
};

}  // namespace core
