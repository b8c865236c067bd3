#pragma once

#include <mutex>
#include <vector>

#include "core/loop/IHomeThreadHelper.h"
#include "libs/base/MainThread.h"

namespace core {

class HomeThread final : public IHomeThreadHelper {
 public:
  void Execute(std::function<void()> method) override;
  std::shared_ptr<ICoroutineState> ExecuteCoroutine(Routine enumerator,
                                                    std::function<void()> onFinish = {}) override;
  void ExecuteUnhadledCoroutine(Routine enumerator) override;

  void StartSession() override { _inSession = true; }
  void EndSession() override { _inSession = false; }
  void Clean() override;

  void SetUnhadledCoroutineDummy(Ref<engine::Component> behaviour) override;
  void TickTack() override;

 private:
  class Coroutine;
  using Coroutines = std::vector<std::shared_ptr<Coroutine>>;

  void StepCoroutines();

  WorkQueue _callbacks;
  std::mutex _startedLock;
  Coroutines _started;  // started since the last frame, from any thread
  // In the order they were started. The list doesn't change during the loop in StepCoroutines.
  Coroutines _coroutines;
  Ref<engine::Component> _unhandledCoroutineDummy;
  bool _inSession = false;
};

}  // namespace core
