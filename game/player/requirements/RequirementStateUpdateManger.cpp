#include "game/player/requirements/RequirementStateUpdateManger.h"

#include "core/loop/IHomeThreadHelper.h"
#include "core/loop/Instructions.h"
#include "game/player/requirements/RequirementCheckResult.h"
#include "libs/base/CatchAndLog.h"
#include "libs/logging/CustomLog.h"

namespace player {

void RequirementStateUpdateManger::Start() {
  if (_process) return CustomLog::Log("process already started");
  _process = _homeThread.ExecuteCoroutine(Process());
}

void RequirementStateUpdateManger::Stop() {
  if (auto process = std::exchange(_process, nullptr)) process->Cancel();
}

void RequirementStateUpdateManger::Register(const std::shared_ptr<RequirementCheckResult>& result) {
  _results.push_back(result);
}

void RequirementStateUpdateManger::UnRegister(const RequirementCheckResult& result) {
  for (std::weak_ptr<RequirementCheckResult>& known : _results)
    if (known.lock().get() == &result) known.reset();
}

Routine RequirementStateUpdateManger::Process() {
  for (;;) {
    co_yield WaitSeconds(UpdatePeriod);
    CheckAll();
  }
}

// Results that a listener registers during the loop are checked, too. Errors of listeners are only logged:
// they would end the coroutine, and features would stay locked for ever.
void RequirementStateUpdateManger::CheckAll() {
  for (size_t i = 0; i < _results.size(); ++i)
    if (std::shared_ptr<RequirementCheckResult> result = _results[i].lock())
      CatchAndLog("a requirement's listener", [&] { result->UpdateCheck(); });
  std::erase_if(_results, [](const auto& result) { return result.expired(); });
}

}  // namespace player
